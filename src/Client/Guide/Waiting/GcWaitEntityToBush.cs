namespace Skirmish.Client;

public sealed class GcWaitEntityToBush : GuideWait<GcWaitEntityToBushMeta>
{
    protected override bool IsOver => GuideTarget.Entities(Meta.MapEntId) is var entities
        && (entities.Length == 0 || Array.Exists(entities, static entity => entity.Transform2D.Grid.IsBushGrid()));
}
