namespace Skirmish.Foundation;

/// <summary>Every pool of the program, so that a battle can start with all of them empty.</summary>
public static class ObjectPoolManager
{
    private static readonly List<IObjectPool> Pools = [];

    public static void AddPool(IObjectPool pool) => Pools.Add(pool);

    public static void Clear()
    {
        foreach (var pool in Pools)
            pool.Clear();
    }
}
