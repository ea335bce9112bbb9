namespace Skirmish.Foundation;

/// <summary>
/// The pool that every kind of shape has for itself. Colliders change shape and come and go in every frame, so the pools
/// last as long as the program and a shape comes back with all values of its last use: configure it before placing it.
/// </summary>
public abstract class PooledShape<T> : CollisionShape where T : PooledShape<T>, new()
{
    private static readonly Stack<T> Free = new();

    public static T Alloc() => Free.TryPop(out var shape) ? shape : new T();

    public override void RecycleSelf() => Free.Push((T)this);
}
