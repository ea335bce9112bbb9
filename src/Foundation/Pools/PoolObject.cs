namespace Skirmish.Foundation;

/// <summary>
/// An object with a version that changes when the object is recycled, so that every <see cref="PoolObjectHandle{T}"/> becomes
/// invalid.
/// </summary>
public interface IVersionObject
{
    uint PoolVersion { get; set; }
}

/// <summary>An object that is notified by its pool.</summary>
public interface IPoolObject : IVersionObject
{
    void OnAlloc();
    void OnRecycle();
}

/// <summary>The default base class of pooled objects.</summary>
public abstract class PoolObject : IPoolObject
{
    public uint PoolVersion { get; set; }

    public virtual void OnAlloc() { }
    public virtual void OnRecycle() { }
}
