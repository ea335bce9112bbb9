namespace Skirmish.Battle;

/// <summary>Keeps idle buff actions by class; the last returned is handed out first.</summary>
public static class BuffActionMgr
{
    private static readonly ClassPool<BuffAction> Idle = new();

    /// <summary>None without a class.</summary>
    public static BuffAction? Alloc(Type? type) => type == null ? null : Idle.Take(type);

    public static void Recycle(BuffAction action) => Idle.Return(action);
    public static void Reserve(Type type, int count) => Idle.Reserve(type, count);
}
