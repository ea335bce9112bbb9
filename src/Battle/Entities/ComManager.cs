namespace Skirmish.Battle;

/// <summary>Pools components by class.</summary>
public static class ComManager
{
    private static readonly ClassPool<ComBase> Pool = new();

    /// <summary>Returns null if the class is unknown or not a component.</summary>
    public static ComBase? AllocCom(Entity ent, Type? t)
    {
        var com = t == null ? null : Pool.Take(t);
        com?.OnAlloc();
        com?.SetEntity(ent);
        return com;
    }

    /// <summary>Also invalidates all handles of the component.</summary>
    public static void RecycleCom(ComBase com)
    {
        com.SetEntity(null);
        com.OnRecycle();
        com.PoolVersion++;
        Pool.Return(com);
    }

    /// <summary>Fills the pool with at least this many components.</summary>
    public static void Reserve(Type? t, int count)
    {
        if (t != null)
            Pool.Reserve(t, count);
    }
}
