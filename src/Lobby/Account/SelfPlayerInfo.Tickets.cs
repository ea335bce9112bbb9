namespace Skirmish.Lobby;

/// <content>Lantern tickets, which challenges cost.</content>
public sealed partial class SelfPlayerInfo
{
    /// <param name="type">What he pays with.</param>
    public void ReqBuyTicket(Msg.ITEMTYPE type) => Server.AskAndWait(new Msg.CSReqBuyTicket { Type = type });

    /// <summary>Those of today.</summary>
    public void ReqGetFreeTicket() => Server.AskAndWait(new Msg.CSReqGetTicket());

    [OnMessage]
    private void RspGetFreeTicket(Msg.CSRspGetTicket rsp) => HasFreeChallengeTicket = false;
}
