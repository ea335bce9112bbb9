namespace Skirmish.Backend;

/// <summary>Awards for telling friends about the game, up to a daily and a weekly limit.</summary>
public static class Sharing
{
    [RequestHandler(Msg.CSMsgID.ReqShare)]
    public static Msg.CSRspShare Reward(Player player, Msg.CSReqShare request)
    {
        var (shared, limits) = (player.Login.Share ??= new(), Tables.CommonCfgInfo);
        if (shared.TodayCount >= limits.ShareDayCountLimit || shared.WeekCount >= limits.ShareWeekCountLimit)
            return new() { Type = request.Type };

        var row = limits.ShareAwards.FirstOrDefault(row => row.Type == request.Type) ?? limits.ShareAwards.FirstOrDefault();
        var awards = player.Give(row?.Awards ?? []);
        shared.Count++;
        shared.TodayCount++;
        shared.WeekCount++;
        shared.Money += (uint)Item.Sum(awards, Msg.ITEMTYPE.Money);
        return new() { Type = request.Type, Awards = { awards } };
    }

    internal static void BeginDay(Msg.CSRspLogin login) => (login.Share ??= new()).TodayCount = 0;

    internal static void BeginWeek(Msg.CSRspLogin login) => (login.Share ??= new()).WeekCount = 0;
}
