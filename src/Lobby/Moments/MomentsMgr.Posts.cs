namespace Skirmish.Lobby;

/// <content>What the player pins up, likes, and complains of.</content>
public sealed partial class MomentsMgr
{
    private uint _selfPubCnt;

    /// <summary>Until then he may not pin up anything, in server seconds.</summary>
    public long SelfPubLimitTime { get; private set; }

    public static uint PubLimitLv => Tables.CommonCfgInfo.CirclePublishNeedLevel;
    public static uint PubTextLimitLength => Tables.CommonCfgInfo.CircleContentMaxCount;

    public bool IsLvLimit => Self.PlayerInfo.Level < PubLimitLv;
    public bool IsPubCntLimit => _selfPubCnt >= Tables.CommonCfgInfo.CirclePublishMaxDayCount;
    public bool IsPubLimit => ServerClock.Instance.GetSvrTime() < SelfPubLimitTime;
    public bool CanPub => TagOpened && !IsLvLimit && !IsPubLimit && !IsPubCntLimit;

    /// <param name="battleId">A battle to be watched with it; 0 for none.</param>
    public void ReqPub(string textCon, uint battleId = 0, Action<bool>? done = null) =>
        Server.AskAndWait(new Msg.CSReqPublishCircleState { Content = textCon, PvpId = battleId }, done);

    public void ReqDelete(ulong stateNum) =>
        Server.AskAndWait(new Msg.CSReqDeleteCircleState { Id = stateNum }, refused: Repair(stateNum));

    public void ReqLike(MomentsDataCell state, bool like)
    {
        if (state.TryLike())
            Server.AskAndWait(new Msg.CSReqLikeCircleState { CircleId = state.Number, Like = like }, refused: Repair(state.Number));
        else
            LobbyHost.Ui.Tip(Texts.Get("Mom_58"));
    }

    /// <summary>Somebody should look into it.</summary>
    public void ReqTipsOff(ulong stateNum) => Server.AskAndWait(
        new Msg.CSReqHateCircleState { CircleId = stateNum },
        done =>
        {
            if (done)
                LobbyHost.Ui.Tip(Texts.Get("Mom_43"));
        },
        Repair(stateNum));

    /// <summary>What the server does not know any more goes here too.</summary>
    private Func<Msg.RESULT, string?> Repair(ulong stateNum, uint msgNum = 0) => refusal =>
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
        var state = AddMomentsState(rsp.Data);
        _lastNews = Clock.RealTime;
        _selfPubCnt++;
        LobbyHost.Ui.Tip(Texts.Get(state.HasBattleReplay ? "Mom_45" : "Mom_46"));
    }

    [OnMessage]
    private void RspDelete(Msg.CSRspDeleteCircleState rsp)
    {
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
        StateDataChgDlg.Raise(state);
    }

    // How many have complained by now is for the server to say.
    [OnMessage]
    private void RspTipsOff(Msg.CSRspHateCircleState rsp) => _reqStateNums.Add(rsp.CircleId);

    [OnMessage]
    private void NtfPassDay(Msg.CSNtfPassDayBody day) => _selfPubCnt = 0;

    [OnMessage]
    private void NtfDeleteState(Msg.CSNtfPlayerDeleteCircleState ntf) => DeleteMomentsState(ntf.CircleId);

    [OnMessage]
    private void NtfHotRemove(Msg.CSNTFDeleteHotSpotCircleState ntf)
    {
        if (GetMomentsState(ntf.CircleId) is { } state)
            HotStates.Remove(state);
    }
}
