namespace Skirmish.Client;

public sealed class GcWaitEnterHall : GuideWait<GcWaitEnterHallMeta>
{
    // Without a name the player is not in the hall yet.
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
