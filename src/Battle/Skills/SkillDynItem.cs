namespace Skirmish.Battle;

/// <summary>A skill that an entity is created with, and how far it is charged.</summary>
public struct SkillDynItem
{
    public int SlotIdx;
    [ResId(typeof(SkillRes))] public uint SkillId;
    public long StoreRatio;
}
