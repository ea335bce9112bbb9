namespace Skirmish.Battle;

/// <summary>Hands out pooled components by class.</summary>
public static class ComManager
{
    public static ComBase? AllocCom(Entity ent, Type? t) => throw new NotSupportedException("ComManager.AllocCom");
    public static void RecycleCom(Entity ent, ComBase com) => throw new NotSupportedException("ComManager.RecycleCom");
    public static void ClearAll() => throw new NotSupportedException("ComManager.ClearAll");
}
