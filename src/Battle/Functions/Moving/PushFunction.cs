namespace Skirmish.Battle;

/// <summary>
/// Base class for functions that move the target by force. Static entities and those that ignore control effects do not move.
/// </summary>
public abstract class PushFunction<T> : Function<T>
    where T : class
{
    protected sealed override bool Exec(T meta, GameContext context, Entity? executor, Entity? target)
    {
        if (executor == null || target == null || !CanBePushed(target))
            return false;

        Push(meta, context, executor, target);
        return true;
    }

    protected abstract void Push(T meta, GameContext context, Entity executor, Entity target);

    /// <summary>The direction away from the executor. Its own direction if both have the same position.</summary>
    protected static Vector2d GetPushDirection(Entity executor, Entity target)
    {
        var offset = target.Transform2D.Pos - executor.Transform2D.Pos;
        return offset.IsZero() ? executor.Transform2D.Direction : offset.Normalized;
    }

    private static bool CanBePushed(Entity target) =>
        target.Physics2D is not { MainCollider.IsStatic: true } && !target.Abnormity.Check(EntityAbnormityType.IgnoreCtrl);
}
