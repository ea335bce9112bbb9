namespace Skirmish.Battle;

/// <summary>Keeps idle buff actions by class; the last returned is handed out first.</summary>
public static class BuffActionMgr
{
    private static readonly Dictionary<Type, Stack<BuffAction>> ActionDict = [];

    /// <summary>None without a class.</summary>
    public static BuffAction? Alloc(Type? type)
    {
        if (type == null)
            return null;

        return ActionDict.TryGetValue(type, out var idle) && idle.TryPop(out var action)
            ? action
            : TypeFactory.CreateInstance(type) as BuffAction;
    }

    public static void Recycle(BuffAction action)
    {
        if (!ActionDict.TryGetValue(action.GetType(), out var idle))
            ActionDict[action.GetType()] = idle = new Stack<BuffAction>();

        idle.Push(action);
    }
}
