namespace Skirmish.Client;

public sealed class GcWaitPlayerEnterCtrlArea : GuideWait<GcWaitPlayerEnterCtrlAreaMeta>
{
    protected override bool IsOver => GameStuff.GameContext is not ICtrlAreaMonitor { CtrlArea: { } area }
        || (GameStuff.HostRoleEntity is { } role && area.CheckInArea(role));
}
