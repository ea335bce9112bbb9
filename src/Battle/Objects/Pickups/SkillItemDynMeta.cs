namespace Skirmish.Battle;

/// <summary>The skill that a dropped pick-up holds.</summary>
public class SkillItemDynMeta : DynMeta
{
    [ResId(typeof(SkillRes))] public uint SkillId;
}
