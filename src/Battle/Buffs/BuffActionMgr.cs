namespace Skirmish.Battle;

/// <summary>A pool of buff actions for each class. The last returned action is reused first.</summary>
public static class BuffActionMgr
{
    private static readonly ClassPool<BuffAction> Idle = new();

    /// <summary>Returns null if the type is null.</summary>
    public static BuffAction? Alloc(Type? type) => type == null ? null : Idle.Take(type);

    public static void Recycle(BuffAction action) => Idle.Return(action);
    public static void Reserve(Type type, int count) => Idle.Reserve(type, count);
}
