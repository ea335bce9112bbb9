namespace Skirmish.Lobby;

/// <content>What is written below notices, and what the player has begun to write.</content>
public sealed partial class MomentsMgr
{
    private const int MsgOneTimeCnt = 50;

    private readonly Dictionary<(ulong State, uint Message), string> _drafts = [];

    public static uint ReplyTextLimitLength => Tables.CommonCfgInfo.CircleMessageContentMaxCount;

    /// <summary>What he has not sent yet.</summary>
    /// <param name="stateNum">Below which notice; 0: a notice of his own.</param>
    /// <param name="msgNum">In answer to what; 0: to the notice itself.</param>
    public string GetDraft(ulong stateNum = 0, uint msgNum = 0) => _drafts.GetValueOrDefault((stateNum, msgNum), "");

    public void SetDraft(string text, ulong stateNum = 0, uint msgNum = 0)
    {
        if (text == "")
            _drafts.Remove((stateNum, msgNum));
        else
            _drafts[(stateNum, msgNum)] = text;
    }

    /// <param name="msgNum">What it answers; 0: the notice itself.</param>
    /// <param name="done">Told its number, or 0 when it was refused.</param>
    public void ReqAddMessage(ulong stateNum, uint msgNum, string content, Action<uint>? done = null) =>
        Server.AskAndWait<Msg.CSRspCircleStateLeaveMessage>(
            new Msg.CSReqCircleStateLeaveMessage { CircleId = stateNum, LeaveMessageId = msgNum, Message = content },
            rsp => done?.Invoke(rsp?.NewLeaveMessageId ?? 0), Repair(stateNum, msgNum));

    public void ReqDeleteMessage(ulong stateNum, uint msgNum) => Server.AskAndWait(
        new Msg.CSReqCircleStateRemoveMessage { CircleId = stateNum, LeaveMessageId = msgNum }, refused: Repair(stateNum, msgNum));

    /// <summary>Those that follow what is known already.</summary>
    /// <param name="done">Told whether there were any.</param>
    public void ReqGetMessages(MomentsDataCell state, Action<bool>? done = null) => Server.Fetch<Msg.CSRspPullCircleStateMessage>(
        new Msg.CSReqPullCircleStateMessage { CircleId = state.Number, MessageId = state.LastMsgId, Count = MsgOneTimeCnt },
        rsp => done?.Invoke(rsp is { Messages.Count: > 0 }));

    private void DeleteMessage(ulong stateNum, uint msgNum)
    {
        if (GetMomentsState(stateNum) is not { } state)
            return;
        state.RemoveMessage(msgNum);
        StateDataChgDlg.Raise(state);
    }

    [OnMessage]
    private void RspGetMessages(Msg.CSRspPullCircleStateMessage rsp)
    {
        if (GetMomentsState(rsp.CircleId) is not { } state || rsp.Messages.Count == 0)
            return;
        state.AddMessages(rsp.Messages.Select(MomentsMessage.Of));
        StateDataChgDlg.Raise(state);
    }

    // Others may have written meanwhile. What is missing comes with the own one.
    [OnMessage]
    private void RspAddMessage(Msg.CSRspCircleStateLeaveMessage rsp)
    {
        LobbyHost.Ui.Tip(Texts.Get("Mom_62"));
        if (GetMomentsState(rsp.CircleId) is not { } state)
            return;
        if (state.LastMsgId + 1 != rsp.NewLeaveMessageId)
        {
            ReqGetMessages(state);
            return;
        }
        var answered = state.MsgList.Find(message => message.Number == rsp.LeaveMessageId)?.From ?? "";
        if (answered == Self.UserId)
            answered = "";
        state.AddMessages([new(rsp.NewLeaveMessageId, Self.UserId, answered, rsp.Message, ServerClock.Instance.GetSvrTime())]);
        StateDataChgDlg.Raise(state);
    }

    [OnMessage]
    private void RspDeleteMessage(Msg.CSRspCircleStateRemoveMessage rsp)
    {
        DeleteMessage(rsp.CircleId, rsp.LeaveMessageId);
        LobbyHost.Ui.Tip(Texts.Get("Mom_65"));
    }

    [OnMessage]
    private void NtfDeleteMessage(Msg.CSNTFDeleteCircleMessage ntf) => DeleteMessage(ntf.CircleId, ntf.MessageId);
}
