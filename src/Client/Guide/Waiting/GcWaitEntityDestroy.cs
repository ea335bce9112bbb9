namespace Skirmish.Client;

public sealed class GcWaitEntityDestroy : GuideWait<GcWaitEntityDestroyMeta>
{
    /// <summary>The entities that must be destroyed.</summary>
    public IEnumerable<Entity> Left => Meta.MapEntIds.SelectMany(GuideTarget.MapEntities);

    protected override bool IsOver => !Left.Any();
}
