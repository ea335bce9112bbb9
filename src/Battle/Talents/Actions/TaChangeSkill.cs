namespace Skirmish.Battle;

/// <summary>Replaces a skill with an improved one, and keeps its charges.</summary>
[ResMeta(typeof(TaChangeSkillMeta))]
public sealed class TaChangeSkill : SkillAction<TaChangeSkillMeta>
{
    protected override void OnInitialize() => Entity.Skill?.ChangeSkill(Meta.SkillId);
}

public class TaChangeSkillMeta : TaAddSkillMeta;
