namespace Skirmish.Battle;

/// <summary>Adds or changes a skill. The change lasts until the end of the battle.</summary>
public abstract class SkillAction<TMeta> : TalentAction<TMeta>
    where TMeta : TaAddSkillMeta, new()
{
    protected override void Warmup(TMeta meta, uint skinId) => Warmupper.WarmupSkill(meta.SkillId, skinId);
}
