namespace Skirmish.Battle;

/// <summary>Creates clips from pools, by type.</summary>
public static class FunctionClipPoolMgr
{
    // Filled on demand, because a battle uses only a few of the many types.
    private static readonly Dictionary<Type, IObjectPool?> SegmentPoolTable = [];

    /// <summary>Returns null if the type is not a clip.</summary>
    public static FunctionClip? Alloc(Type? clipType)
    {
        if (clipType == null)
            return null;

        if (!SegmentPoolTable.TryGetValue(clipType, out var pool))
            SegmentPoolTable[clipType] = pool = FindPool(clipType);
        return (FunctionClip?)pool?.AllocObject();
    }

    public static void Recycle(FunctionClip? clip) => clip?.GetObjectPool().RecycleObject(clip);

    private static IObjectPool? FindPool(Type clipType) => (TypeFactory.CreateInstance(clipType) as FunctionClip)?.GetObjectPool();
}
