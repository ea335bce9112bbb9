namespace Skirmish.Battle;

/// <summary>A factor for the charge that a skill gains from some sources.</summary>
public class SkillStoreModifyItem
{
    /// <summary>A bit mask of <see cref="SkillStoreType"/> values.</summary>
    public uint Mask;
    public long Ratio = FixedMath.One;

    public static void Apply(SkillStoreModifyItem[] items, SkillStoreType storeType, ref long ratio)
    {
        foreach (var item in items)
        {
            if ((item.Mask & 1u << (int)storeType) != 0)
                ratio = FixedMath.FixMul(ratio, item.Ratio);
        }
    }
}
