/*
 * Adds the gravity, flight time limits and target marker used by ComThrowBullet.
 */
namespace Skirmish.Battle;

public class ResMetaThrowBullet : ResMetaBullet
{
    public long Gravity = 30_000_000;
    public int MinThrowTimeMs = 200;
    public int MaxThrowTimeMs = 1000;
    public string TargetEffect = "";
    public long TargetEffectRadius = 500_000;
}
