/*
 * Holds the data that SkillCreateEntityAround reads; MaxCount 0 means no limit, and the radii
 * bound the random distance.
 */
namespace Skirmish.Battle;

public class SkillCreateEntityAroundMeta
{
    [ResId(typeof(EntityRes))] public uint EntityResId;
    public int EachCount = 1;
    public int MaxCount;
    public bool DestroyOldWhenFull = true;
    public long MinRadius;
    public long MaxRadius = 1_000_000;
    public int DelayMs;
    public int TimeMs;
}
