using System.Runtime.CompilerServices;

namespace Skirmish.Foundation;

/// <summary>A pool that takes back objects without knowing their class.</summary>
public interface IObjectPool : IPool
{
    object AllocObject();

    /// <summary>Ignores objects of another class.</summary>
    void RecycleObject(object? obj);
}

/// <summary>
/// Free objects of one class, the last returned handed out first. Return each object once: nothing detects a second time.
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

        // The version rises here and never on Alloc: from now on every handle to the object reads as empty.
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

    /// <summary>Has at least so many free objects wait, so that taking them allocates nothing.</summary>
    public void Reserve(int count)
    {
        while (_freeCount < count)
            Recycle(new T());
    }

    /// <summary>Forgets the free objects. Those in use may still come back.</summary>
    public void Clear()
    {
        Array.Clear(_free, 0, _freeCount);
        _freeCount = 0;
    }

    public object AllocObject() => Alloc();
    public void RecycleObject(object? obj) => Recycle(obj as T);
}
