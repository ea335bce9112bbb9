namespace Skirmish.Foundation;

/// <summary>
/// A reference that may outlive its object: it reads as null from the moment the object was recycled, also when the
/// object is handed out again.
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
