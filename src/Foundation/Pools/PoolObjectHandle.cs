namespace Skirmish.Foundation;

/// <summary>
/// A reference to a pooled object that detects recycling. It is null after the object was recycled, even if the object is in use again.
/// </summary>
public record struct PoolObjectHandle<T> where T : class, IVersionObject
{
    private T? _val;
    private uint _version;

    public PoolObjectHandle(T? obj) => Set(obj);

    public readonly T? Value => HasValue ? _val : null;
    public readonly bool HasValue => _val != null && _val.PoolVersion == _version;

    public void Set(T? obj)
    {
        _val = obj;
        _version = obj?.PoolVersion ?? 0;
    }

    public static implicit operator PoolObjectHandle<T>(T? obj) => new(obj);
    public static implicit operator T?(PoolObjectHandle<T> handle) => handle.Value;
}
