namespace Skirmish.Client;

public sealed class GcWaitPlayerToPos2 : GuideWait<GcWaitPlayerToPos2Meta>
{
    protected override bool IsOver => GameStuff.HostEntity is { Transform2D.Pos: var pos }
        && (Meta.Horizontal ? pos.x : pos.y) > Meta.Pos == Meta.Greater;
}
