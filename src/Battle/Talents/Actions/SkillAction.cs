namespace Skirmish.Battle;

/// <summary>Something with a skill. What an action gave once stays until the battle ends.</summary>
public abstract class SkillAction<TMeta> : TalentAction<TMeta>
    where TMeta : TaAddSkillMeta, new()
{
    protected override void Warmup(TMeta meta, uint skinId) => Warmupper.WarmupSkill(meta.SkillId, skinId);
}
