namespace Skirmish.Client;

public sealed class GcWaitEnterHall : GuideWait<GcWaitEnterHallMeta>
{
    // Whoever has no name yet is still at the door.
    protected override bool IsOver =>
        HallState.IsInstanceActive && HallState.Fsm.CurrentStateName is { } place && place != HallSetUserNameState.Name;

    protected override void OnStart()
    {
        if (Meta.EnterEmptyState)
            HallState.ForceEnterState = HallEmptyState.Name;
        if (IsOver)
            Stop();
    }
}
