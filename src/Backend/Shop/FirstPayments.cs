namespace Skirmish.Backend;

/// <summary>A player's first payments bring an award of their choice.</summary>
public static class FirstPayments
{
    [RequestHandler(Msg.CSMsgID.ReqGetChargeActivityAward)]
    public static Msg.CSRspGetChargeActivityAward Take(Player player, Msg.CSReqGetChargeActivityAward request)
    {
        var activity = player.Login.ChargeActivity;
        var choice = FindRow(activity?.Id)?.ActivityAwards.FirstOrDefault(award => award.Id == request.AwardId);
        if (activity is not { State: Msg.CHARGEACTIVITYSTATE.CanGet } || choice == null)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        var nextId = FindRow(activity.Id + 1)?.Id ?? 0;
        player.Login.ChargeActivity = new()
        {
            Id = nextId, State = nextId == 0 ? Msg.CHARGEACTIVITYSTATE.GetOver : Msg.CHARGEACTIVITYSTATE.CanNotGet,
        };
        if (nextId != 0 && nextId <= player.Server.Store.Get<ShopBook>(player.Id).FirstPayments)
            Unlock(player);
        return new() { NewActivityId = nextId, Awards = { player.Give(choice.Awards) } };
    }

    internal static void BeginDay(Msg.CSRspLogin login) =>
        login.ChargeActivity ??= new() { Id = 1, State = Msg.CHARGEACTIVITYSTATE.CanNotGet };

    /// <param name="amount">In the smallest unit of the currency.</param>
    internal static void AddPayment(Player player, uint amount)
    {
        var (activity, book) = (player.Login.ChargeActivity, player.Server.Store.Get<ShopBook>(player.Id));
        var hasBonus = activity is { State: Msg.CHARGEACTIVITYSTATE.CanGet };
        var nextId = hasBonus ? Math.Max(activity!.Id, book.FirstPayments) + 1 : activity?.Id;
        if (FindRow(nextId) is not { } next || amount < next.Rmb)
            return;
        book.FirstPayments = next.Id;
        if (!hasBonus)
            Unlock(player);
    }

    private static void Unlock(Player player)
    {
        player.Login.ChargeActivity.State = Msg.CHARGEACTIVITYSTATE.CanGet;
        player.Push(new Msg.CSNtfChargeActivity { Id = player.Login.ChargeActivity.Id });
    }

    private static Msg.ChargeActivityData? FindRow(uint? id) => Tables.ChargeActivities.Datas.FirstOrDefault(row => row.Id == id);
}
