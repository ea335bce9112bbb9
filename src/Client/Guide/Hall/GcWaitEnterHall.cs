namespace Skirmish.Client;

public sealed class GcWaitEnterHall : GuideWait<GcWaitEnterHallMeta>
{
    // The screen where new players enter their name does not count as the lobby.
    protected override bool IsOver =>
        HallState.IsInstanceActive && HallState.Fsm.CurrentStateName is { } state && state != HallSetUserNameState.Name;

    protected override void OnStart()
    {
        if (Meta.EnterEmptyState)
            HallState.ForceEnterState = HallEmptyState.Name;
        if (IsOver)
            Stop();
    }
}
