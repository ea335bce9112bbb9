namespace Skirmish.Battle;

/// <summary>One of the alternative casts of a <see cref="SkillMultiFunctionSeq"/>, with its conditions.</summary>
public class SkillFunctionSeqItem : SequenceCast
{
    public string Name = "";
    public string Desc = "";
    [AssetPath("Icons/Skill", "svg")] public uint IconId;
    public int CdMs;

    /// <summary>The filters check the skill's entity with this record id. 0 for the caster.</summary>
    [ResId(typeof(EntityRes))] public uint FilterEntId;
    public TargetFilterRes[] Filter = [];
}
