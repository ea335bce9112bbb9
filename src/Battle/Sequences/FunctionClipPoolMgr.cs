namespace Skirmish.Battle;

/// <summary>Hands out pooled clips by class.</summary>
public static class FunctionClipPoolMgr
{
    // Filled as they are needed: there are many kinds, and a battle has a few.
    private static readonly Dictionary<Type, IObjectPool?> SegmentPoolTable = [];

    /// <summary>None for a class that is no kind of clip.</summary>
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
