/*
 * Adds the configured buff to each target entity, passing along its skin id and itself.
 */
namespace Skirmish.Client;

public sealed class GcBuffAdd : GuideAction<GcBuffAddMeta>
{
    protected override void Act()
    {
        foreach (var entity in GuideTarget.Entities(Meta.MapEntId))
            entity.Buff.AddBuff(Meta.BuffId, entity.SkinId, entity, 1, 0);
    }
}
