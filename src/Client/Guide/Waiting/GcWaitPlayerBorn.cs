namespace Skirmish.Client;

public sealed class GcWaitPlayerBorn : GuideWait<GcWaitPlayerBornMeta>
{
    protected override bool IsOver => GameStuff.HostRoleEntity?.Unit is { IsAlive: true };
}
