namespace Skirmish.Battle;

/// <summary>A bullet that is thrown at a place.</summary>
[BulletType(BulletType.Pos)]
public abstract class ComPosBullet : ComBullet
{
    /// <summary>The place where a moving target will be.</summary>
    public static Vector2d GetPredictPos(Vector2d selfPos, Vector2d targetPos, Vector2d targetVel, int minTimeMs, int maxTimeMs, long maxDist, long predictRatio) => throw new NotSupportedException("ComPosBullet.GetPredictPos");
}
