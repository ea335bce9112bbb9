/*
 * Sets the store count and ratio of the skill in one slot for each target entity.
 */
namespace Skirmish.Client;

public sealed class GcSetSkillState : GuideAction<GcSetSkillStateMeta>
{
    protected override void Act()
    {
        foreach (var entity in GuideTarget.Entities(Meta.MapEntId))
            entity.Skill?.GetSkillBySlot(Meta.SlotIdx)?.SetStoreState(Meta.StoreCnt, Meta.Ratio);
    }
}
