/*
 * Holds the data that SkillBullet reads; Distance 0 makes the cast distance fall back to the
 * bullet's maximum, and BackOffset 0 leaves out the push back.
 */
namespace Skirmish.Battle;

public class SkillBulletMeta
{
    [ResId(typeof(EntityRes))] public uint BulletResId;
    public int BulletCount = 1;
    public bool Group;
    public long Distance;
    [FixedRad] public long Angle;
    public long Width;
    public long Height = 1_000_000;
    public long Offset;
    public long BackOffset;
    public int BackTimeMs;
    public int EmitDelayMs;
    public FunctionRes[] Funcs = [];
    public int TimeMs;
}
