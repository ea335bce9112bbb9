namespace Skirmish.Battle;

/// <summary>One of the things that a button can do, and when it does it.</summary>
public class SkillFunctionSeqItem : SequenceCast
{
    public string Name = "";
    public string Desc = "";
    [AssetPath("Icons/Skill", "svg")] public uint IconId;
    public int CdMs;

    /// <summary>The filters look at what the skill created of this kind; at the caster when 0.</summary>
    [ResId(typeof(EntityRes))] public uint FilterEntId;
    public TargetFilterRes[] Filter = [];
}
