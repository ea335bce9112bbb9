namespace Skirmish.Battle;

/// <summary>Adds a text to the description of a skill. Has no other effect.</summary>
[ResMeta(typeof(TaAddSkillDescMeta))]
public sealed class TaAddSkillDesc : TalentAction<TaAddSkillDescMeta>
{
    public uint SkillId => Meta.SkillId;
    public string Text => Texts.Get(Meta.Desc);
}

public class TaAddSkillDescMeta
{
    [ResId(typeof(SkillRes))] public uint SkillId;
    [TextKey("Skill_")] public string Desc = "";
}
