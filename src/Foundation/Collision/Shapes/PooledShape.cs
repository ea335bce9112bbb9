namespace Skirmish.Foundation;

/// <summary>
/// A shape from the pool of its kind: colliders change shape and come and go in every frame. It comes back with all values of its
/// last use, so configure it before placing it.
/// </summary>
public abstract class PooledShape<T> : CollisionShape where T : PooledShape<T>, new()
{
    public static T Alloc() => ObjectPool<T>.DefaultAlloc();

    public override void RecycleSelf() => ObjectPool<T>.DefaultRecycle((T)this);
}
