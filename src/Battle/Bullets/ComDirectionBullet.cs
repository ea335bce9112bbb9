namespace Skirmish.Battle;

/// <summary>A bullet that is fired in a direction.</summary>
[BulletType(BulletType.Direction)]
public abstract class ComDirectionBullet : ComBullet
{
    /// <summary>The direction in which a bullet hits a moving target. With a ratio below 1.0 it leads the target by less.</summary>
    public static Vector2d GetPredictDir(Vector2d targetOffset, Vector2d targetVel, long selfSpeed, long maxDist, long predictRatio)
    {
        if (selfSpeed <= 0 || targetVel.IsZero() || predictRatio <= 0)
            return targetOffset.Normalized;

        // Uses the target's distance as the unit. The overload below uses world units, which rounds differently.
        var target = new MovingTarget(targetOffset, targetVel, selfSpeed);
        var b = FixedMath.FixMul(target.ApproachCos, target.SpeedRatio);
        var root = FixedMath.FixSquare(b) + target.QuadraticFactor;
        return target.GetLeadDir(b, root, target.Distance, 0, maxDist, predictRatio);
    }

    /// <summary>The same for bullets that start at an offset in front of the shooter.</summary>
    public static Vector2d GetPredictDir(
        Vector2d targetOffset, Vector2d targetVel, long atkOffset, long selfSpeed, long maxDist, long predictRatio)
    {
        if (selfSpeed <= 0 || targetVel.IsZero() || predictRatio <= 0)
            return targetOffset.Normalized;

        var target = new MovingTarget(targetOffset, targetVel, selfSpeed);
        var b = FixedMath.FixMul(FixedMath.FixMul(target.SpeedRatio, target.Distance), target.ApproachCos) + atkOffset;
        var root = FixedMath.FixSquare(b)
            - FixedMath.FixMul(target.QuadraticFactor, FixedMath.FixSquare(atkOffset) - FixedMath.FixSquare(target.Distance));
        return target.GetLeadDir(b, root, FixedMath.One, atkOffset, maxDist, predictRatio);
    }

    /// <summary>Hits the unit, unless its volley has already hit it or the filters of the record reject it.</summary>
    protected void HitOnce(Entity touched)
    {
        var unit = touched.Unit!;
        if (CheckTriggerByGroup(unit) || !CheckFilter(touched))
            return;

        AddTriggerToGroup(unit);
        Hit(touched);
    }

    protected void Hit(Entity touched)
    {
        ProcessHitUnit(touched.Unit!);
        if (!CheckFlag(BulletFlag.DontDestroyOnHit))
            ProcessExplode(touched);
    }

    protected bool CheckFilter(Entity touched) =>
        TargetFilter.Check(BulletMeta.TgtFilter, Entity.GameContext, Entity, touched);

    protected override void OnTouchCollider(SimCollider collider, Vector2d contactPos) => ProcessHitTerrain(collider);
}
