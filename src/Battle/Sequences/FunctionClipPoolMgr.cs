namespace Skirmish.Battle;

/// <summary>Hands out pooled clips by class.</summary>
public static class FunctionClipPoolMgr
{
    private static readonly Dictionary<Type, IObjectPool> SegmentPoolTable =
        TypeFactory.GetTypes(typeof(FunctionClip)).ToDictionary(type => type, FindPool);

    /// <summary>None for a class that is no kind of clip.</summary>
    public static FunctionClip? Alloc(Type? clipType) =>
        clipType != null && SegmentPoolTable.TryGetValue(clipType, out var pool) ? (FunctionClip)pool.AllocObject() : null;

    public static void Recycle(FunctionClip? clip) => clip?.GetObjectPool().RecycleObject(clip);

    private static IObjectPool FindPool(Type clipType)
    {
        var clip = (FunctionClip)TypeFactory.CreateInstance(clipType)!;
        var pool = clip.GetObjectPool();
        pool.RecycleObject(clip);
        return pool;
    }
}
