/*
 * Lets a clan member claim daily awards, open the weekly chest and buy goods. Each path checks the
 * player's own membership record, marks the claim there, and only then gives the awards, so a
 * repeated request is rejected. ClanContributions renews these marks when a day or week begins.
 */
namespace Skirmish.Backend;

/// <summary>
/// What members get from their clan: daily awards, a weekly chest, and a shop where they spend their contribution points, which are
/// called "thread" on the screen.
/// </summary>
public static class ClanAwards
{
    [RequestHandler(Msg.CSMsgID.ReqGetCorpsAward)]
    public static Msg.CSRspGetCorpsAward Take(Player player, Msg.CSReqGetCorpsAward request) =>
        new() { IsDayAward = request.IsDayAward, Awards = { request.IsDayAward ? TakeDailyAwards(player) : OpenChest(player) } };

    [RequestHandler(Msg.CSMsgID.ReqBuyCorpsGoods)]
    public static Msg.CSRspBuyCorpsGoods Buy(Player player, Msg.CSReqBuyCorpsGoods request)
    {
        // Rejects players who are in no clan.
        _ = Clans.Of(player);
        var membership = player.Login.Corps;
        // The range depends on the week, so an id outside the current one is rejected.
        var goods = Tables.GetCorpsGoods(player.Login.WeekIndex).FirstOrDefault(goods => goods.Id == request.Id);
        // Each item can be bought once until BeginWeek clears the list.
        if (goods == null || membership.Goods.Contains(goods.Id))
            throw new RequestRejectedException(Msg.RESULT.Fail);
        if (membership.Contribute < goods.Contribute)
            throw new RequestRejectedException(Msg.RESULT.NotEnoughMoney);
        // Spends only the member's balance; the clan's progress and the contribution totals stay
        // as they are.
        membership.Contribute -= goods.Contribute;
        membership.Goods.Add(goods.Id);
        return new() { Id = goods.Id, Awards = { player.Give(goods.Awards) } };
    }

    // Officers get additional awards.
    private static List<Msg.Award> TakeDailyAwards(Player player)
    {
        var clan = Clans.Of(player);
        if (player.Login.Corps.IsGetDayAward)
            throw new RequestRejectedException(Msg.RESULT.Fail);
        player.Login.Corps.IsGetDayAward = true;
        // Any type but Null counts, so the captain gets the extra awards too.
        var isOfficer = clan.Get(player.Id).Type != Msg.CORPSMEMBERTYPE.Null;
        return player.Give(clan.Level.DayAwards.Concat(isOfficer ? clan.Level.ExtraAwards : []));
    }

    private static List<Msg.Award> OpenChest(Player player)
    {
        var chest = Tables.GetCorpsBox(player.Login.Corps.WeekBoxLevel) ?? throw new RequestRejectedException(Msg.RESULT.Fail);
        // EndWeek keeps the higher of the old and new levels, so an opened chest would return if
        // this were not cleared.
        player.Login.Corps.WeekBoxLevel = 0;
        ProgressTracker.Apply(player.Server, player.Account, ProgressEvent.Of(Msg.CONDTYPE.GetCorpsWeekAward));
        return player.Give(Chests.Award(chest.BoxId));
    }
}
