namespace Skirmish.Foundation;

public static class PoolObjectExt
{
    /// <summary>Returns the object to <paramref name="pool"/>, or to the default pool of its class if that is null.</summary>
    public static void RecycleToObjectPool<T>(this T obj, IObjectPool? pool = null) where T : class, new()
    {
        if (pool == null)
            ObjectPool<T>.DefaultRecycle(obj);
        else
            pool.RecycleObject(obj);
    }
}
