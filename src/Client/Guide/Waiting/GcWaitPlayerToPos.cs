namespace Skirmish.Client;

public sealed class GcWaitPlayerToPos : GuideWait<GcWaitPlayerToPosMeta>
{
    /// <summary>The position that the player has to reach.</summary>
    public Vector2d Goal => Meta.Pos;

    protected override bool IsOver => GameStuff.HostEntity is { } entity && entity.Transform2D.Pos.Distance(Meta.Pos) <= Meta.Radius;

    protected override void OnStart()
    {
        if (Meta.ShowPath)
            Guide.AddPathIndicator(Meta.Id, Meta.Pos);
    }

    protected override void OnStop()
    {
        if (Meta.ShowPath)
            Guide.RemovePathIndicator(Meta.Id);
    }
}
