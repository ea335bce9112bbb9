namespace Skirmish.Battle;

/// <summary>Something with a skill. What an action gave once stays until the battle ends.</summary>
public abstract class SkillAction<TMeta> : TalentAction<TMeta>
    where TMeta : TaAddSkillMeta, new()
{
    public override void Warmup(TalentActionRes res, uint skinId) => Warmupper.WarmupSkill(((TaAddSkillMeta)res.Meta!).SkillId, skinId);
}
