namespace Skirmish.Battle;

/// <summary>Gives the unit a skill in an extra slot.</summary>
[ResMeta(typeof(TaAddExtSkillMeta))]
public sealed class TaAddExtSkill : SkillAction<TaAddExtSkillMeta>
{
    protected override void OnInitialize() => Entity.Skill?.AddExtSkill(Meta.SkillId, true);
}

public class TaAddExtSkillMeta : TaAddSkillMeta;
