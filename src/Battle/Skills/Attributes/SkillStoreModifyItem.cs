namespace Skirmish.Battle;

/// <summary>A factor for what charges a skill from some of the sources.</summary>
public class SkillStoreModifyItem
{
    /// <summary>One bit for each <see cref="SkillStoreType"/>.</summary>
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
