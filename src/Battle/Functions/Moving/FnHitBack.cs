namespace Skirmish.Battle;

/// <summary>Pushes the target along the ground.</summary>
[ResMeta(typeof(FnHitBackMeta))]
public sealed class FnHitBack : PushFunction<FnHitBackMeta>
{
    protected override void Push(FnHitBackMeta meta, GameContext context, Entity executor, Entity target)
    {
        if (meta.HitSpeed <= 0)
            return;

        var offset = GetDirection(meta.Dir, executor, target).FixMul(meta.HitDistance);
        GaHitBack.Push(executor, target, offset, (int)(meta.HitDistance * 1000 / meta.HitSpeed), meta.ForbidOperation);
    }

    private static Vector2d GetDirection(HitBackDir dir, Entity executor, Entity target) => dir switch
    {
        HitBackDir.Default => GetPushDirection(executor, target),
        HitBackDir.SourceDir => executor.Transform2D.Direction,
        HitBackDir.TargetBackDir => -target.Transform2D.Direction,
        HitBackDir.CollisionDir => GetCollisionPushDirection(executor, target),
        _ => Vector2d.Zero,
    };

    // Assumes that the executor moved straight ahead, and pushes away from its position at the first contact.
    private static Vector2d GetCollisionPushDirection(Entity executor, Entity target)
    {
        if (executor.Physics2D is not { } executorBody || target.Physics2D is not { } targetBody)
            return GetPushDirection(executor, target);

        var offset = target.Transform2D.Pos - executor.Transform2D.Pos;
        var back = -executor.Transform2D.Direction;
        var backDistance = back.Dot(offset);
        var minDistance = executorBody.Radius + targetBody.Radius;
        var discriminant = FixedMath.FixSquare(backDistance) - offset.SqrMagnitude() + FixedMath.FixSquare(minDistance);
        if (discriminant > 0)
            backDistance += FixedMath.FixSqrt(discriminant);

        return (offset - back.FixMul(backDistance)).Normalized;
    }
}

public class FnHitBackMeta
{
    public HitBackDir Dir;
    public long HitDistance = 100_000;

    /// <summary>In units per second. 0 for no push.</summary>
    public long HitSpeed = 8_000_000;

    /// <summary>The target cannot move, attack or cast skills during the push.</summary>
    public bool ForbidOperation = true;
}

public enum HitBackDir
{
    /// <summary>Away from the executor.</summary>
    Default,
    SourceDir,
    TargetBackDir,
    CollisionDir,
}
