namespace Skirmish.Client;

public sealed class GcWaitPlayerMove : GuideWait<GcWaitPlayerMoveMeta>
{
    protected override bool IsOver => GameStuff.HostRoleEntity?.Movable is { IsMoving: true };
}
