namespace Skirmish.Battle;

/// <summary>Hands out pooled buff actions by class.</summary>
public static class BuffActionMgr
{
    public static BuffAction? Alloc(Type? type) => throw new NotSupportedException("BuffActionMgr.Alloc");
    public static void Recycle(BuffAction action) => throw new NotSupportedException("BuffActionMgr.Recycle");
}
