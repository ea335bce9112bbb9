namespace Skirmish.Foundation;

/// <summary>A pool that can be cleared.</summary>
public interface IPool
{
    void Clear();
}

/// <summary>All pools of the program, so that they can be cleared before a battle.</summary>
public static class ObjectPoolManager
{
    private static readonly List<IPool> Pools = [];

    public static void AddPool(IPool pool) => Pools.Add(pool);

    public static void Clear()
    {
        foreach (var pool in Pools)
            pool.Clear();
    }
}
