namespace Skirmish.Battle;

/// <summary>Only says something more about a skill.</summary>
[ResMeta(typeof(TaAddSkillDescMeta))]
public sealed class TaAddSkillDesc : TalentAction;

public class TaAddSkillDescMeta
{
    [ResId(typeof(SkillRes))] public uint SkillId;
    public string Desc = "";
}
