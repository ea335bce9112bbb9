namespace Skirmish.Battle;

/// <summary>A pool of buff actions for each class. The last returned action is reused first.</summary>
public static class BuffActionMgr
{
    private static readonly ClassPool<BuffAction> Pool = new();

    /// <summary>Returns null if the type is null.</summary>
    public static BuffAction? Alloc(Type? type) => type == null ? null : Pool.Take(type);

    public static void Recycle(BuffAction action) => Pool.Return(action);
    public static void Reserve(Type type, int count) => Pool.Reserve(type, count);
}
