/*
 * Lets the first entity whose skill in the slot is ready cast it, aimed at the first entity found
 * for the target id.
 */
namespace Skirmish.Client;

public sealed class GcCastSkill : GuideAction<GcCastSkillMeta>
{
    protected override void Act() => GuideTarget.Entities(Meta.MapEntId)
        .Select(entity => entity.Skill?.GetSkillBySlot(Meta.SlotIdx))
        .FirstOrDefault(static skill => skill is { State: SkillState.Ready })
        ?.AiCastSkill(GuideTarget.Entities(Meta.TargetEntId).FirstOrDefault(), 0);
}
