namespace Skirmish.Battle;

/// <summary>Adds or changes a skill. The change is permanent: it is not reverted when the talent is removed.</summary>
public abstract class SkillAction<TMeta> : TalentAction<TMeta>
    where TMeta : TaAddSkillMeta, new()
{
    protected override void Warmup(TMeta meta, uint skinId) => Warmupper.WarmupSkill(meta.SkillId, skinId);
}
