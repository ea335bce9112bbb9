namespace Skirmish.Battle;

/// <summary>The skill of a dropped <see cref="ComSkillItem"/>.</summary>
public class SkillItemDynMeta : DynMeta
{
    [ResId(typeof(SkillRes))] public uint SkillId;
}
