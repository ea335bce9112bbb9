namespace Skirmish.Lobby;

/// <content>Lantern tickets, the price of challenges.</content>
public sealed partial class SelfPlayerInfo
{
    /// <param name="type">The currency to pay with.</param>
    public void ReqBuyTicket(Msg.ITEMTYPE type) => Server.RequestAndWait(new Msg.CSReqBuyTicket { Type = type });

    /// <summary>Requests today's free tickets.</summary>
    public void ReqGetFreeTicket() => Server.RequestAndWait(new Msg.CSReqGetTicket());

    [OnMessage]
    private void RspGetFreeTicket(Msg.CSRspGetTicket rsp) => HasFreeChallengeTicket = false;
}
