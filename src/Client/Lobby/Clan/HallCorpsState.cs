namespace Skirmish.Client;

/// <summary>The player's clan. Without one he is shown how to find one; when he loses it, he is back in the hall.</summary>
public sealed class HallCorpsState : HallScreenState<HallCorpsState, UIHallCorps>, IGuardedState
{
    /// <summary>For whoever looks for a clan, or founds one: he is led to it as soon as he has it, unless a team waits for him.</summary>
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
