namespace Skirmish.Foundation;

/// <summary>
/// Base for shapes from a pool, because colliders are created and change their shape in every frame. Reused shapes keep their old
/// values, so they must be initialized before use.
/// </summary>
public abstract class PooledShape<T> : CollisionShape where T : PooledShape<T>, new()
{
    public static T Alloc() => ObjectPool<T>.DefaultAlloc();

    public override void RecycleSelf() => ObjectPool<T>.DefaultRecycle((T)this);
}
