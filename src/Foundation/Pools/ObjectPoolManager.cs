namespace Skirmish.Foundation;

/// <summary>Something that keeps free objects and can forget them.</summary>
public interface IPool
{
    void Clear();
}

/// <summary>Every pool of the program, so that a battle can start with all of them empty.</summary>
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
