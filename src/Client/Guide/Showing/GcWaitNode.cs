namespace Skirmish.Client;

public sealed class GcWaitNode : GuideWait<GcWaitNodeMeta>
{
    protected override bool IsOver => GuideTarget.Find(Guide, Meta.NodeId, Meta.GoPath) is { Active: true } == Meta.Visable;

    protected override void OnStart()
    {
        if (IsOver)
            Stop();
    }
}
