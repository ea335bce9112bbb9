namespace Skirmish.Lobby;

/// <content>Comments on posts, and the player's drafts.</content>
public sealed partial class MomentsMgr
{
    private const int MsgOneTimeCnt = 50;

    private readonly Dictionary<(ulong State, uint Message), string> _drafts = [];

    public static uint ReplyTextLimitLength => Tables.CommonCfgInfo.CircleMessageContentMaxCount;

    /// <summary>Text that the player has written, but not sent.</summary>
    /// <param name="stateNum">The post that it comments on; 0 for a new post.</param>
    /// <param name="msgNum">The comment that it replies to; 0 for the post itself.</param>
    public string GetDraft(ulong stateNum = 0, uint msgNum = 0) => _drafts.GetValueOrDefault((stateNum, msgNum), "");

    public void SetDraft(string text, ulong stateNum = 0, uint msgNum = 0)
    {
        if (text == "")
            _drafts.Remove((stateNum, msgNum));
        else
            _drafts[(stateNum, msgNum)] = text;
    }

    /// <param name="msgNum">The comment that it replies to; 0 for the post itself.</param>
    /// <param name="done">Called with the number of the new comment, or 0 if it was rejected.</param>
    public void ReqAddMessage(ulong stateNum, uint msgNum, string content, Action<uint>? done = null) =>
        Server.RequestAndWait<Msg.CSRspCircleStateLeaveMessage>(
            new Msg.CSReqCircleStateLeaveMessage { CircleId = stateNum, LeaveMessageId = msgNum, Message = content },
            rsp => done?.Invoke(rsp?.NewLeaveMessageId ?? 0), DeleteIfMissing(stateNum, msgNum));

    public void ReqDeleteMessage(ulong stateNum, uint msgNum) => Server.RequestAndWait(
        new Msg.CSReqCircleStateRemoveMessage { CircleId = stateNum, LeaveMessageId = msgNum }, refused: DeleteIfMissing(stateNum, msgNum));

    /// <summary>Loads the comments that follow the last known one.</summary>
    /// <param name="done">Called with whether there were any.</param>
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

    // Other players may have commented meanwhile. In that case the missing comments are loaded, including this one.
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
        var repliesTo = state.MsgList.Find(message => message.Number == rsp.LeaveMessageId)?.From ?? "";
        if (repliesTo == Self.UserId)
            repliesTo = "";
        state.AddMessages([new(rsp.NewLeaveMessageId, Self.UserId, repliesTo, rsp.Message, ServerClock.Instance.GetSvrTime())]);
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
