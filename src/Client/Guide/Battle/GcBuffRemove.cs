/*
 * Takes the configured buff off each target entity, passing the entity itself along.
 */
namespace Skirmish.Client;

public sealed class GcBuffRemove : GuideAction<GcBuffRemoveMeta>
{
    protected override void Act()
    {
        foreach (var entity in GuideTarget.Entities(Meta.MapEntId))
            entity.Buff.RemoveBuff(Meta.BuffId, entity);
    }
}
