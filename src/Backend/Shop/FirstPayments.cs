namespace Skirmish.Backend;

/// <summary>A player's first payments bring an award of their choice.</summary>
public static class FirstPayments
{
    [RequestHandler(Msg.CSMsgID.ReqGetChargeActivityAward)]
    public static Msg.CSRspGetChargeActivityAward Take(Player player, Msg.CSReqGetChargeActivityAward request)
    {
        var activity = player.Login.ChargeActivity;
        var choice = Row(activity?.Id)?.ActivityAwards.FirstOrDefault(award => award.Id == request.AwardId);
        if (activity is not { State: Msg.CHARGEACTIVITYSTATE.CanGet } || choice == null)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        var next = Row(activity.Id + 1)?.Id ?? 0;
        player.Login.ChargeActivity = new()
        {
            Id = next, State = next == 0 ? Msg.CHARGEACTIVITYSTATE.GetOver : Msg.CHARGEACTIVITYSTATE.CanNotGet,
        };
        return new() { NewActivityId = next, Awards = { player.Give(choice.Awards) } };
    }

    internal static void BeginDay(Msg.CSRspLogin login) =>
        login.ChargeActivity ??= new() { Id = 1, State = Msg.CHARGEACTIVITYSTATE.CanNotGet };

    internal static void Count(Player player, Msg.ChargeData charge)
    {
        if (player.Login.ChargeActivity is not { State: Msg.CHARGEACTIVITYSTATE.CanNotGet } activity || charge.Rmb < Row(activity.Id)?.Rmb)
            return;
        activity.State = Msg.CHARGEACTIVITYSTATE.CanGet;
        player.Push(new Msg.CSNtfChargeActivity { Id = activity.Id });
    }

    private static Msg.ChargeActivityData? Row(uint? id) => Tables.ChargeActivities.Datas.FirstOrDefault(row => row.Id == id);
}
