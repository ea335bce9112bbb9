namespace Skirmish.Backend;

/// <summary>A player's first payments bring an award of their choice.</summary>
public static class FirstPayments
{
    // Limits the stored payments, because some players never take their award.
    private const int MaxLaterPayments = 20;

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
        var book = player.Server.Store.Get<ShopBook>(player.Id);
        List<uint> laterPayments = [.. book.LaterPayments];
        book.LaterPayments.Clear();
        laterPayments.ForEach(amount => AddPayment(player, amount));
        return new() { NewActivityId = nextId, Awards = { player.Give(choice.Awards) } };
    }

    internal static void BeginDay(Msg.CSRspLogin login) =>
        login.ChargeActivity ??= new() { Id = 1, State = Msg.CHARGEACTIVITYSTATE.CanNotGet };

    /// <param name="amount">In the smallest unit of the currency.</param>
    internal static void AddPayment(Player player, uint amount)
    {
        var (activity, laterPayments) = (player.Login.ChargeActivity, player.Server.Store.Get<ShopBook>(player.Id).LaterPayments);
        if (activity is { State: Msg.CHARGEACTIVITYSTATE.CanGet } && laterPayments.Count < MaxLaterPayments)
            laterPayments.Add(amount);
        if (activity is not { State: Msg.CHARGEACTIVITYSTATE.CanNotGet } || amount < FindRow(activity.Id)?.Rmb)
            return;
        activity.State = Msg.CHARGEACTIVITYSTATE.CanGet;
        player.Push(new Msg.CSNtfChargeActivity { Id = activity.Id });
    }

    private static Msg.ChargeActivityData? FindRow(uint? id) => Tables.ChargeActivities.Datas.FirstOrDefault(row => row.Id == id);
}
