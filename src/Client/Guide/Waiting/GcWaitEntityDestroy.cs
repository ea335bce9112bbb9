namespace Skirmish.Client;

public sealed class GcWaitEntityDestroy : GuideWait<GcWaitEntityDestroyMeta>
{
    /// <summary>Who has to go.</summary>
    public IEnumerable<Entity> Left => Meta.MapEntIds.SelectMany(GuideTarget.Listed);

    protected override bool IsOver => !Left.Any();
}
