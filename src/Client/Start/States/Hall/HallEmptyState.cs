namespace Skirmish.Client;

/// <summary>Nothing but the hall's walls, for those who are on their way somewhere else.</summary>
public sealed class HallEmptyState : HallState<HallEmptyState>
{
    public override bool CanGoBack => false;
    public override void OnEnterState(object? arg) { }
    public override void OnLeaveState() { }
}
