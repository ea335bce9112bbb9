namespace Skirmish.Client;

/// <summary>The player is between two battles.</summary>
public sealed partial class HallState : OnlineState<HallState>, ILobbyNavigator
{
    /// <summary>The places between battles, by the names of their states, with the way the player came.</summary>
    public static StackFsm Fsm { get; private set; } = new();

    bool ILobbyNavigator.InHall => Active;
    bool ILobbyNavigator.InRoom => IsInGameRoom;

    /// <summary>He is gathering a team.</summary>
    public static bool IsInGameRoom => Fsm.CurrentState is IRoomState;

    public static void ProcessEnterHall() => OnlineState.Instance!.Fsm.EnterState(Name);

    /// <summary>To another place. One that does not exist is a locked door.</summary>
    public static void Go(string state, object? arg = null)
    {
        if (Fsm.GetState(state) is IDoor door)
            door.TryEnter(arg);
        else if (Fsm.HasState(state))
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
    public static void ShowResult(BattleEvalData battle)
    {
        HallEvalState.EvalData = battle;
        if (IsInstanceActive && !HallEvalState.IsInstanceActive)
            Fsm.EnterState(HallEvalState.Name);
    }

    /// <summary>Where the player comes in the next time, once, in place of where he belongs.</summary>
    public static string? ForceEnterState { get; set; }

    public override void Initialize() => Fsm = StackFsm.CreateSingleton<HallStateAttribute>(HallMainState.Name);

    public override void OnEnterState(object? arg)
    {
        FrameLimiter.Rate = GameSettings.Instance.HighFps ? 60 : 30;
        HallConnector.Instance.HallNetwork.RegisterMsgCallback(this);
        UIHallBg.CreateInstance();
        UIHallLink.CreateInstance();
        PlayBgm(true);
        Scheduler.Instance.AddFrameTask(HeedEscape);
        if (ForceEnterState is { } place)
        {
            ForceEnterState = null;
            Fsm.EnterState(place);
        }
        else
            EnterDefaultState();
        Self.TeamInfo.ShowLastInvite();
    }

    public override void OnLeaveState()
    {
        Fsm.LeaveCurrentState();
        Scheduler.Instance.RemoveTask(HeedEscape);
        PlayBgm(false);
        HallConnector.Instance.HallNetwork.UnregisterMsgCallback(this);
        Scheduler.Instance.StopCoroutine(ref _toBattle);
        Self.MatchingInfo.StopMathcing(success: false);
        UIPopupManager.Instance.ClearActions();
        UIMenuManager.CloseAll();
    }

    /// <summary>Nothing is asked at this door: the player belongs there.</summary>
    void ILobbyNavigator.Enter(string state) => Fsm.EnterState(state);
}
