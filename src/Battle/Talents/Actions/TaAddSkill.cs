namespace Skirmish.Battle;

/// <summary>Gives the unit an additional skill.</summary>
[ResMeta(typeof(TaAddSkillMeta))]
public sealed class TaAddSkill : SkillAction<TaAddSkillMeta>
{
    protected override void OnInitialize() => Entity.Skill?.AddSkill(Meta.SkillId, true);
}

public class TaAddSkillMeta
{
    [ResId(typeof(SkillRes))] public uint SkillId;
}
