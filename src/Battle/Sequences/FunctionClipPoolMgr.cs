namespace Skirmish.Battle;

/// <summary>Hands out pooled clips by class.</summary>
public static class FunctionClipPoolMgr
{
    public static FunctionClip? Alloc(Type? clipType) => throw new NotSupportedException("FunctionClipPoolMgr.Alloc");
    public static void Recycle(FunctionClip clip) => clip.GetObjectPool().RecycleObject(clip);
}
