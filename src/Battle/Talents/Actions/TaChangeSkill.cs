namespace Skirmish.Battle;

/// <summary>Puts a better skill in the place of the old one, with its charges.</summary>
[ResMeta(typeof(TaChangeSkillMeta))]
public sealed class TaChangeSkill : SkillAction<TaChangeSkillMeta>
{
    protected override void OnInitialize() => Entity.Skill?.ChangeSkill(Meta.SkillId);
}

public class TaChangeSkillMeta : TaAddSkillMeta;
