/*
 * Holds data only; BulletResId refers to an entity record, and BulletCount starts at 1.
 */
namespace Skirmish.Battle;

public class SkillAutoBulletMeta
{
    [ResId(typeof(EntityRes))] public uint BulletResId;
    public int BulletCount = 1;
    public long PredictRatio;
    public int EmitDelayMs;
}
