namespace Skirmish.Battle;

/// <summary>A bullet that is fired in a direction.</summary>
[BulletType(BulletType.Direction)]
public abstract class ComDirectionBullet : ComBullet
{
    /// <summary>The direction that meets a moving target.</summary>
    public static Vector2d GetPredictDir(Vector2d targetOffset, Vector2d targetVel, long selfSpeed, long maxDist, long predictRatio) =>
        GetPredictDir(targetOffset, targetVel, 0, selfSpeed, maxDist, predictRatio);

    public static Vector2d GetPredictDir(Vector2d targetOffset, Vector2d targetVel, long atkOffset, long selfSpeed, long maxDist, long predictRatio) => throw new NotSupportedException("ComDirectionBullet.GetPredictDir");
}
