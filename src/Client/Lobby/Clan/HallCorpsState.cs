namespace Skirmish.Client;

/// <summary>
/// The state of the clan screen. A player without a clan sees the clan search instead. A player who leaves the clan returns to the hall.
/// </summary>
public sealed class HallCorpsState : HallScreenState<HallCorpsState, UIHallCorps>, IGuardedState
{
    /// <summary>
    /// Opens the clan screen after the player has joined or created a clan. In a room, only the popups close. Does nothing without a clan.
    /// </summary>
    public static void EnterAfterJoining()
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
        Scheduler.Instance.AddFrameTask(LeaveIfNoClan);
    }

    public override void OnLeaveState()
    {
        Scheduler.Instance.RemoveTask(LeaveIfNoClan);
        base.OnLeaveState();
    }

    private static void LeaveIfNoClan()
    {
        if (!CorpsManager.Instance.IsInCorps)
            HallState.Fsm.EnterState(HallMainState.Name);
    }
}
