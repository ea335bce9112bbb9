namespace Skirmish.Foundation;

/// <summary>Something whose version rises when it is retired, so that a <see cref="PoolObjectHandle{T}"/> notices.</summary>
public interface IVersionObject
{
    uint PoolVersion { get; set; }
}

/// <summary>Something that its pool tells when it is handed out and taken back.</summary>
public interface IPoolObject : IVersionObject
{
    void OnAlloc();
    void OnRecycle();
}

/// <summary>The usual base of pooled objects.</summary>
public abstract class PoolObject : IPoolObject
{
    public uint PoolVersion { get; set; }

    public virtual void OnAlloc() { }
    public virtual void OnRecycle() { }
}
