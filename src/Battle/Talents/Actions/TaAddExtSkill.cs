namespace Skirmish.Battle;

/// <summary>Gives the unit a skill in one of its extra places.</summary>
[ResMeta(typeof(TaAddExtSkillMeta))]
public sealed class TaAddExtSkill : SkillAction<TaAddExtSkillMeta>
{
    protected override void OnInitialize() => Entity.Skill?.AddExtSkill(Meta.SkillId, true);
}

public class TaAddExtSkillMeta : TaAddSkillMeta;
