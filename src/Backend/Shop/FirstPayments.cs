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
        return new() { NewActivityId = nextId, Awards = { player.Give(choice.Awards) } };
    }

    internal static void BeginDay(Msg.CSRspLogin login) =>
        login.ChargeActivity ??= new() { Id = 1, State = Msg.CHARGEACTIVITYSTATE.CanNotGet };

    internal static void AddPayment(Player player, Msg.ChargeData charge)
    {
        if (player.Login.ChargeActivity is not { State: Msg.CHARGEACTIVITYSTATE.CanNotGet } activity
            || charge.Rmb < FindRow(activity.Id)?.Rmb)
            return;
        activity.State = Msg.CHARGEACTIVITYSTATE.CanGet;
        player.Push(new Msg.CSNtfChargeActivity { Id = activity.Id });
    }

    private static Msg.ChargeActivityData? FindRow(uint? id) => Tables.ChargeActivities.Datas.FirstOrDefault(row => row.Id == id);
}
