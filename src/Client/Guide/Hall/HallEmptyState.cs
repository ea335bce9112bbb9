namespace Skirmish.Client;

/// <summary>Only the background: a lesson is about to open something else.</summary>
public sealed class HallEmptyState : HallState<HallEmptyState>
{
    public override bool CanGoBack => false;
    public override void OnEnterState(object? arg) { }
    public override void OnLeaveState() { }
}
