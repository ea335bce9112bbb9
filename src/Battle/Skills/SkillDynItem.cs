namespace Skirmish.Battle;

/// <summary>A skill that an entity has from its creation, with its charge.</summary>
public struct SkillDynItem
{
    public int SlotIdx;
    [ResId(typeof(SkillRes))] public uint SkillId;
    public long StoreRatio;
}
