namespace Skirmish.Client;

/// <summary>
/// The state of the clan screen. A player without a clan sees the clan search instead. A player who leaves the clan returns to the hall.
/// </summary>
public sealed class HallCorpsState : HallScreenState<HallCorpsState, UIHallCorps>, IGuardedState
{
    /// <summary>
    /// Called when the player's clan has changed while they search for one or create one. Opens the clan screen, unless the player is in a
    /// room: then only the popups close.
    /// </summary>
    public static void EnterNew()
    {
        if (!CorpsManager.Instance.Inited)
            return;
        if (HallState.IsInGameRoom)
            HallState.ClosePopups();
        else
            HallState.Go(Name);
    }

    public bool TryEnter(object? arg)
    {
        if (CorpsManager.Instance.IsInCorps)
            HallState.Fsm.EnterState(StateName, arg);
        else
            UIHallCorpsSearch.ShowPopup();
        return CorpsManager.Instance.IsInCorps;
    }

    public override void OnEnterState(object? arg)
    {
        base.OnEnterState(arg);
        Scheduler.Instance.AddFrameTask(LeaveWithClan);
    }

    public override void OnLeaveState()
    {
        Scheduler.Instance.RemoveTask(LeaveWithClan);
        base.OnLeaveState();
    }

    private static void LeaveWithClan()
    {
        if (!CorpsManager.Instance.IsInCorps)
            HallState.Fsm.EnterState(HallMainState.Name);
    }
}
