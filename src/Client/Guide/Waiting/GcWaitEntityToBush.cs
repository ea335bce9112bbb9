namespace Skirmish.Client;

public sealed class GcWaitEntityToBush : GuideWait<GcWaitEntityToBushMeta>
{
    protected override bool IsOver
    {
        get
        {
            var entities = GuideTarget.Entities(Meta.MapEntId);
            return entities.Length == 0 || Array.Exists(entities, static entity => entity.Transform2D.Grid.IsBushGrid());
        }
    }
}
