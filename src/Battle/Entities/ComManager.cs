namespace Skirmish.Battle;

/// <summary>Hands out pooled components by class.</summary>
public static class ComManager
{
    private static readonly Dictionary<Type, ComResDict> ComResDicts = [];

    /// <summary>None when the class is unknown or no component.</summary>
    public static ComBase? AllocCom(Entity ent, Type? t) => t == null ? null : GetPool(t).AllocCom(ent);

    /// <summary>Makes so many more idle components.</summary>
    public static void Reserve(Type? t, int count)
    {
        if (t != null)
            GetPool(t).Reserve(count);
    }

    /// <summary>Also when the pools were emptied meanwhile: handles have to notice that the component is gone.</summary>
    public static void RecycleCom(Entity ent, ComBase? com)
    {
        if (com != null)
            GetPool(com.GetType()).RecycleCom(ent, com);
    }

    public static void ClearAll() => ComResDicts.Clear();

    private static ComResDict GetPool(Type t)
    {
        if (!ComResDicts.TryGetValue(t, out var pool))
            ComResDicts[t] = pool = new ComResDict(t);

        return pool;
    }
}
