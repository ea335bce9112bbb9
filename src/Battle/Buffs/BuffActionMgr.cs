namespace Skirmish.Battle;

/// <summary>Keeps idle buff actions by class; the last returned is handed out first.</summary>
public static class BuffActionMgr
{
    private static readonly IdleObjects<Type, BuffAction> Idle = new();

    /// <summary>None without a class.</summary>
    public static BuffAction? Alloc(Type? type) =>
        type != null && Idle.TryTake(type, out var action) ? action : TypeFactory.CreateInstance(type) as BuffAction;

    public static void Recycle(BuffAction action) => Idle.Return(action.GetType(), action);
}
