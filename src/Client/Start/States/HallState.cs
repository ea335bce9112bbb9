namespace Skirmish.Client;

/// <summary>The player is in the lobby. Each of its screens is a state of <see cref="Fsm"/>.</summary>
public sealed partial class HallState : OnlineState<HallState>, ILobbyNavigator
{
    /// <summary>The states of the lobby, with the history for going back.</summary>
    public static StackFsm Fsm { get; private set; } = new();

    bool ILobbyNavigator.InHall => Active;

    /// <summary>True while the player is in a team's room.</summary>
    public static bool IsInGameRoom => Fsm.CurrentState is IRoomState;

    public static void ProcessEnterHall() => OnlineState.Instance!.Fsm.EnterState(Name);

    /// <summary>Enters a state by its name. If there is no such state, the feature is shown as locked.</summary>
    public static void Go(string state, object? arg = null)
    {
        if (Fsm.GetState(state) is IGuardedState guarded)
            guarded.TryEnter(arg);
        else if (Fsm.HasState(state))
            Fsm.EnterState(state, arg);
        else
            UIPopupTips.ShowLocalized("FuncitionLocked");
    }

    public static void GoBack() => Fsm.GoBack();

    /// <summary>
    /// Enters the first screen of the lobby: the choice of a name, the results of a battle, <see cref="ForceEnterState"/>, or the main
    /// screen.
    /// </summary>
    public static void EnterDefaultState() => Fsm.EnterState(
        SelfPlayerInfo.Instance.UserName == "" ? HallSetUserNameState.Name
        : HallEvalState.EvalData != null ? HallEvalState.Name
        : TakeForcedState() ?? HallMainState.Name);

    private static string? TakeForcedState()
    {
        if (ForceEnterState is not { } state || !Fsm.HasState(state))
            return null;
        ForceEnterState = null;
        return state;
    }

    /// <summary>
    /// Shows the results of a battle as soon as the player is on the main screen or in a room. They may arrive while the player is
    /// elsewhere, if they left the battle early.
    /// </summary>
    public static void ShowResult(BattleEvalData battle)
    {
        HallEvalState.Add(battle);
        ShowLateResult();
    }

    private static void ShowLateResult()
    {
        if (HallEvalState.EvalData != null && IsInstanceActive && (HallMainState.IsInstanceActive || IsInGameRoom)
            && !AwaitsBattle && !UIPopupManager.Instance.HasPopup)
            Fsm.EnterState(HallEvalState.Name);
    }

    /// <summary>The state to enter instead of the main screen, the next time that the lobby opens. Used once.</summary>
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

        // Drop a pending invitation, because it will be out of date when the player returns.
        Self.TeamInfo.TakeInvite();
        UIPopupManager.Instance.ClearActions();
        UIMenuManager.CloseAll();
    }

    // Members of a team may always enter its room, even if the mode is locked for them. The room may already be open below a popup.
    void ILobbyNavigator.EnterRoom(Msg.PVPMODE mode)
    {
        ClosePopups();
        Fsm.EnterState(RoomKind.All.FirstOrDefault(kind => kind.Mode == mode)?.State ?? HallMainState.Name);
    }
}
