using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>The player is between two battles.</summary>
public sealed partial class HallState : OnlineState<HallState>, ILobbyNavigator
{
    /// <summary>The places between battles, by the names of their states, with the way the player came.</summary>
    public static StackFsm Fsm { get; private set; } = new();

    bool ILobbyNavigator.InHall => Active;
    bool ILobbyNavigator.InRoom => false;

    public static void ProcessEnterHall() => OnlineState.Instance!.Fsm.EnterState(Name);

    /// <summary>To another place. One that does not exist is a locked door.</summary>
    public static void Go(string state, object? arg = null)
    {
        if (Fsm.HasState(state))
            Fsm.EnterState(state, arg);
        else
            UIPopupTips.ShowLocalized("FuncitionLocked");
    }

    /// <summary>Where the player came from.</summary>
    public static void GoBack() => Fsm.GoBack();

    /// <summary>Where the player belongs who comes into the hall.</summary>
    public static void EnterDefaultState() => Fsm.EnterState(
        SelfPlayerInfo.Instance.UserName == "" ? HallSetUserNameState.Name
        : HallEvalState.EvalData != null ? HallEvalState.Name
        : HallMainState.Name);

    /// <summary>Tells the player what a battle has brought him, as soon as he is here.</summary>
    public static void ShowResult(Msg.CSNtfPvpStatus result)
    {
        HallEvalState.EvalData = result;
        if (IsInstanceActive)
            Fsm.EnterState(HallEvalState.Name);
    }

    public override void Initialize() => Fsm = StackFsm.CreateSingleton<HallStateAttribute>(HallMainState.Name);

    public override void OnEnterState(object? arg)
    {
        FrameLimiter.Rate = GameSettings.Instance.HighFps ? 60 : 30;
        HallConnector.Instance.HallNetwork.RegisterMsgCallback(this);
        UIHallBg.CreateInstance();
        UIHallLink.CreateInstance();
        PlayBgm(true);
        Scheduler.Instance.AddLoopTask(HeedEscape, loopCount: -1, interval: 0, delay: 0);
        EnterDefaultState();
    }

    public override void OnLeaveState()
    {
        Fsm.LeaveCurrentState();
        Scheduler.Instance.RemoveTask(HeedEscape);
        PlayBgm(false);
        HallConnector.Instance.HallNetwork.UnregisterMsgCallback(this);
        UIMenuManager.CloseAll();
    }

    void ILobbyNavigator.Enter(string state) => Go(state);

    [CsTcpMsgCallback(Msg.CSMsgID.NtfPvp)]
    private void OnPvpNtf(CSTcpMsg msg)
    {
        var match = msg.Ntf.Pvp;
        BattleConnector.Instance.Login(
            new(match.Mode, match.PvpId, match.PvpTCPSvrAddr, match.PvpUDPSvrAddr), BattleState.Instance!.OnLoginResult);
    }
}
