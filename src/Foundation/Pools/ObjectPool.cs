using System.Runtime.CompilerServices;

namespace Skirmish.Foundation;

/// <summary>A pool with an interface that is independent of the object's class.</summary>
public interface IObjectPool : IPool
{
    object AllocObject();

    /// <summary>Ignores objects of other classes.</summary>
    void RecycleObject(object? obj);
}

/// <summary>
/// A pool of objects of one class. The object that was returned last is reused first. Objects must not be returned twice: this is
/// not checked.
/// </summary>
public sealed class ObjectPool<T> : IObjectPool where T : class, new()
{
    private const int InitQueueCapicity = 16;
    private const int FirstGrowth = 64;

    private static readonly bool IsPoolObj = typeof(T).IsAssignableTo(typeof(IPoolObject));

    private T[] _free = new T[InitQueueCapicity];
    private int _freeCount;

    public ObjectPool() => ObjectPoolManager.AddPool(this);

    public static ObjectPool<T> Default { get; } = new();

    public static T DefaultAlloc() => Default.Alloc();
    public static void DefaultRecycle(T? obj) => Default.Recycle(obj);

    public T Alloc()
    {
        var obj = _freeCount > 0 ? _free[--_freeCount] : new T();
        if (IsPoolObj)
            Unsafe.As<IPoolObject>(obj).OnAlloc();
        return obj;
    }

    public void Recycle(T? obj)
    {
        if (obj == null)
            return;

        // Invalidates all handles to the object. The version only changes here, not in Alloc.
        if (IsPoolObj)
        {
            var pooled = Unsafe.As<IPoolObject>(obj);
            pooled.OnRecycle();
            pooled.PoolVersion++;
        }

        if (_freeCount == _free.Length)
            Array.Resize(ref _free, Math.Max(2 * _freeCount, FirstGrowth));
        _free[_freeCount++] = obj;
    }

    /// <summary>Makes sure that at least this many objects are available without allocation.</summary>
    public void Reserve(int count)
    {
        while (_freeCount < count)
            Recycle(new T());
    }

    /// <summary>Removes the free objects. Objects that are in use can still be returned.</summary>
    public void Clear()
    {
        Array.Clear(_free, 0, _freeCount);
        _freeCount = 0;
    }

    public object AllocObject() => Alloc();
    public void RecycleObject(object? obj) => Recycle(obj as T);
}
