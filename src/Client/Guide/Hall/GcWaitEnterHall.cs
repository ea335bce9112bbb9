namespace Skirmish.Client;

public sealed class GcWaitEnterHall : GuideWait<GcWaitEnterHallMeta>
{
    // New players first enter their name in the hall, which does not count yet.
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
