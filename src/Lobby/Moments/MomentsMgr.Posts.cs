/*
 * Sends the player's own actions on posts to the server and applies the replies to the posts and
 * feeds that the class shares. The daily count changes only at login and in message handlers, so
 * CanPub does not reflect a request until its answer arrives. Refusals saying that a post is gone
 * end in DeleteMomentsState, just like a confirmed deletion.
 */
namespace Skirmish.Lobby;

/// <content>Publishing, liking and reporting posts.</content>
public sealed partial class MomentsMgr
{
    /// <summary>
    /// Set at login, raised by each RspPub and reset by NtfPassDay. With a daily maximum of 3, the
    /// third answer makes IsPubCntLimit true.
    /// </summary>
    private uint _selfPubCnt;

    /// <summary>The player may not publish until then, in server time.</summary>
    public long SelfPubLimitTime { get; private set; }

    public static uint PubLimitLv => Tables.CommonCfgInfo.CirclePublishNeedLevel;
    public static uint PubTextLimitLength => Tables.CommonCfgInfo.CircleContentMaxCount;

    public bool IsLvLimit => Self.PlayerInfo.Level < PubLimitLv;
    public bool IsPubCntLimit => _selfPubCnt >= Tables.CommonCfgInfo.CirclePublishMaxDayCount;
    /// <summary>
    /// The end time itself is no longer blocked, and a limit time of 0 blocks nothing once server
    /// time is positive.
    /// </summary>
    public bool IsPubLimit => ServerClock.Instance.GetSvrTime() < SelfPubLimitTime;
    public bool CanPub => TagOpened && !IsLvLimit && !IsPubLimit && !IsPubCntLimit;

    /// <param name="battleId">The battle whose replay is attached; 0 for none.</param>
    public void ReqPub(string textCon, uint battleId = 0, Action<bool>? done = null) =>
        Server.RequestAndWait(new Msg.CSReqPublishCircleState { Content = textCon, PvpId = battleId }, done);

    public void ReqDelete(ulong stateNum) =>
        Server.RequestAndWait(new Msg.CSReqDeleteCircleState { Id = stateNum }, refused: DeleteIfMissing(stateNum));

    public void ReqLike(MomentsDataCell state, bool like)
    {
        // The new like is stored in RspLike, once the server has confirmed it.
        if (state.TryLike())
            Server.RequestAndWait(
                new Msg.CSReqLikeCircleState { CircleId = state.Number, Like = like }, refused: DeleteIfMissing(state.Number));
        else
            LobbyHost.Ui.Tip(Texts.Get("Mom_58"));
    }

    /// <summary>Reports the post as offensive.</summary>
    public void ReqTipsOff(ulong stateNum) => Server.RequestAndWait(
        new Msg.CSReqHateCircleState { CircleId = stateNum },
        done =>
        {
            if (done)
                LobbyHost.Ui.Tip(Texts.Get("Mom_43"));
        },
        DeleteIfMissing(stateNum));

    /// <summary>If the server no longer has the post or comment, it is deleted here, too.</summary>
    private Func<Msg.RESULT, string?> DeleteIfMissing(ulong stateNum, uint msgNum = 0) => refusal =>
    {
        if (refusal == Msg.RESULT.CircleStateIdNotExist)
            DeleteMomentsState(stateNum);
        else if (refusal == Msg.RESULT.CircleStateMessageNotExist)
            DeleteMessage(stateNum, msgNum);
        return null;
    };

    [OnMessage]
    private void RspPub(Msg.CSRspPublishCircleState rsp)
    {
        // Must precede AddMomentsState, which passes this id to a new cell as its owner;
        // SetForbidden later finds posts by owner.
        rsp.Data.PlayerId = Self.UserId;
        var state = AddMomentsState(rsp.Data);
        // IsOutOfDate now returns true for data requested up to this moment, without waiting for
        // UpdateInterval.
        _lastChange = Clock.RealTime;
        MyMoments.GetPublished(state);
        _selfPubCnt++;
        LobbyHost.Ui.Tip(Texts.Get(state.HasBattleReplay ? "Mom_45" : "Mom_46"));
    }

    [OnMessage]
    private void RspDelete(Msg.CSRspDeleteCircleState rsp)
    {
        // Also works for a post that is not loaded: its number is still remembered as deleted, so
        // RequestIfOutdated ignores it.
        DeleteMomentsState(rsp.Id);
        LobbyHost.Ui.Tip(Texts.Get("Mom_52"));
    }

    [OnMessage]
    private void RspLike(Msg.CSRspLikeCircleState rsp)
    {
        if (GetMomentsState(rsp.CircleId) is not { } state)
            return;
        state.SetLike(Self.UserId, rsp.Like);
        LobbyHost.Ui.Tip(Texts.Get(rsp.Like ? "Mom_56" : "Mom_57"));
        // Needed because this change bypasses AddMomentsState, which otherwise raises the signal.
        StateDataChgDlg.Raise(state);
    }

    // Only the server knows the number of reports, so the post is requested again.
    [OnMessage]
    private void RspTipsOff(Msg.CSRspHateCircleState rsp) => _reqStateNums.Add(rsp.CircleId);

    [OnMessage]
    private void NtfPassDay(Msg.CSNtfPassDayBody day) => _selfPubCnt = 0;

    [OnMessage]
    private void NtfDeleteState(Msg.CSNtfPlayerDeleteCircleState ntf) => DeleteMomentsState(ntf.CircleId);

    [OnMessage]
    private void NtfHotRemove(Msg.CSNTFDeleteHotSpotCircleState ntf)
    {
        // The post leaves only this feed. It stays in _momsDic and other feeds, and DeleteStateDlg
        // is not raised, unlike in NtfDeleteState.
        if (GetMomentsState(ntf.CircleId) is { } state)
            HotStates.Remove(state);
    }
}
