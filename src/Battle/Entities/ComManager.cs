namespace Skirmish.Battle;

/// <summary>Hands out pooled components by class.</summary>
public static class ComManager
{
    private static readonly ClassPool<ComBase> Idle = new();

    /// <summary>None when the class is unknown or no component.</summary>
    public static ComBase? AllocCom(Entity ent, Type? t)
    {
        var com = t == null ? null : Idle.Take(t);
        com?.OnAlloc();
        com?.SetEntity(ent);
        return com;
    }

    /// <summary>Handles notice from here on that the component is gone.</summary>
    public static void RecycleCom(ComBase com)
    {
        com.SetEntity(null);
        com.OnRecycle();
        com.PoolVersion++;
        Idle.Return(com);
    }

    /// <summary>Has at least so many wait.</summary>
    public static void Reserve(Type? t, int count)
    {
        if (t != null)
            Idle.Reserve(t, count);
    }
}
