namespace Skirmish.Client;

/// <summary>Shows only the lobby's background, before a guide opens another screen.</summary>
public sealed class HallEmptyState : HallState<HallEmptyState>
{
    public override bool CanGoBack => false;
    public override void OnEnterState(object? arg) { }
    public override void OnLeaveState() { }
}
