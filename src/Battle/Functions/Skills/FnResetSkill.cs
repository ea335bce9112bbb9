namespace Skirmish.Battle;

/// <summary>Fully recharges a skill. A skill that starts with a cooldown is emptied instead.</summary>
[ResMeta(typeof(FnResetSkillMeta))]
public sealed class FnResetSkill : Function<FnResetSkillMeta>
{
    protected override bool Exec(FnResetSkillMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.TargetType, executor, target)?.Skill is not { } skills)
            return false;

        skills.GetSkillBySlot(meta.SlotIdx)?.ResetState(false);
        return true;
    }
}

public class FnResetSkillMeta
{
    public EntitySelection TargetType = EntitySelection.ExecuterOwner;
    public int SlotIdx;
}
