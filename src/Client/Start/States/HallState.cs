namespace Skirmish.Client;

/// <summary>The player is in the lobby. Each of its screens is a state of <see cref="Fsm"/>.</summary>
public sealed partial class HallState : OnlineState<HallState>, ILobbyNavigator
{
    /// <summary>The states of the lobby, with the way back.</summary>
    public static StackFsm Fsm { get; private set; } = new();

    bool ILobbyNavigator.InHall => Active;

    /// <summary>The player is in a room, where a team gathers.</summary>
    public static bool IsInGameRoom => Fsm.CurrentState is IRoomState;

    public static void ProcessEnterHall() => OnlineState.Instance!.Fsm.EnterState(Name);

    /// <summary>Enters a state by its name. One that does not exist yet is shown as locked.</summary>
    public static void Go(string state, object? arg = null)
    {
        if (Fsm.GetState(state) is IDoor door)
            door.TryEnter(arg);
        else if (Fsm.HasState(state))
            Fsm.EnterState(state, arg);
        else
            UIPopupTips.ShowLocalized("FuncitionLocked");
    }

    /// <summary>To the screen before.</summary>
    public static void GoBack() => Fsm.GoBack();

    /// <summary>
    /// The first screen in the lobby: the choice of a name, the results of a battle, what <see cref="ForceEnterState"/> asks for, or the
    /// hall.
    /// </summary>
    public static void EnterDefaultState() => Fsm.EnterState(
        SelfPlayerInfo.Instance.UserName == "" ? HallSetUserNameState.Name
        : HallEvalState.EvalData != null ? HallEvalState.Name
        : TakeForcedState() ?? HallMainState.Name);

    private static string? TakeForcedState()
    {
        if (ForceEnterState is not { } place || !Fsm.HasState(place))
            return null;
        ForceEnterState = null;
        return place;
    }

    /// <summary>
    /// Shows the results of a battle as soon as the player is in the hall or with his team. Whoever has left it before its end may
    /// be busy in the shop by then.
    /// </summary>
    public static void ShowResult(BattleEvalData battle)
    {
        HallEvalState.EvalData = battle;
        ShowLateResult();
    }

    private static void ShowLateResult()
    {
        if (HallEvalState.EvalData != null && IsInstanceActive && (HallMainState.IsInstanceActive || IsInGameRoom)
            && !AwaitsBattle && !UIPopupManager.Instance.HasPopup)
            Fsm.EnterState(HallEvalState.Name);
    }

    /// <summary>The state to begin with next time, once, in place of the hall.</summary>
    public static string? ForceEnterState { get; set; }

    public override void Initialize() => Fsm = StackFsm.CreateSingleton<HallStateAttribute>(HallMainState.Name);

    public override void OnEnterState(object? arg)
    {
        (FrameLimiter.IdleRate, FrameLimiter.BackgroundRate) = (30, 15);
        Display.PaintsOnlyChanges = true;
        HallConnector.Instance.HallNetwork.RegisterMsgCallback(this);
        UIHallBg.CreateInstance();
        UIHallLink.CreateInstance();
        PlayBgm(true);
        Scheduler.Instance.AddFrameTask(HandleEscape);
        Scheduler.Instance.AddFrameTask(ShowLateResult);
        EnterDefaultState();
    }

    public override void OnLeaveState()
    {
        Display.PaintsOnlyChanges = false;
        Fsm.LeaveCurrentState();
        Scheduler.Instance.RemoveTask(HandleEscape);
        Scheduler.Instance.RemoveTask(ShowLateResult);
        PlayBgm(false);
        HallConnector.Instance.HallNetwork.UnregisterMsgCallback(this);
        Scheduler.Instance.StopCoroutine(ref _toBattle);
        Self.MatchingInfo.StopMathcing(success: false);

        // Who has asked him into a team will not wait until he is back.
        Self.TeamInfo.TakeInvite();
        UIPopupManager.Instance.ClearActions();
        UIMenuManager.CloseAll();
    }

    // Whoever has a team is let in, whatever the door says to others. He may be in such a room already, below what is open.
    void ILobbyNavigator.EnterRoom(Msg.PVPMODE mode)
    {
        ClosePopups();
        Fsm.EnterState(RoomKind.All.FirstOrDefault(kind => kind.Mode == mode)?.State ?? HallMainState.Name);
    }
}
