/*
 * Finds a skill of the selected, player-owned entity by its base id and triggers it with the
 * configured probability.
 */
namespace Skirmish.Battle;

/// <summary>Triggers a skill that is activated by events.</summary>
[ResMeta(typeof(FnTriggerSkillMeta))]
public sealed class FnTriggerSkill : Function<FnTriggerSkillMeta>
{
    protected override bool Exec(FnTriggerSkillMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.TargetType, executor, target) is not { OwnerPlayer: not null, Skill: { } skills })
            return false;

        // The chance is drawn only after the skill is found to be triggerable. Swapping the two
        // checks would use up extra random numbers and shift later results.
        if (skills.GetSkillByBaseId(meta.SkillResId) is ITriggerableSkill skill && context.Random.Chance(meta.TriggerProbability))
            skill.Trigger(meta.Cnt);

        return true;
    }
}

public class FnTriggerSkillMeta
{
    public EntitySelection TargetType = EntitySelection.Executer;
    [ResId(typeof(SkillRes))] public uint SkillResId;
    public long TriggerProbability = 1_000_000;
    public int Cnt = 1;
}
