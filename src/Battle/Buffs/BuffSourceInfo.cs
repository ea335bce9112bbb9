namespace Skirmish.Battle;

/// <summary>One source of a buff, with its own level and life time.</summary>
public sealed class BuffSourceInfo : SingleLinkNode<BuffSourceInfo>
{
    public PoolObjectHandle<Entity> Entity;
    public int Lvl;
    public int RefreshFrame;
    public BuffLevelInfo LvlRes = null!;
    public int LifeTimeMs;

    public static BuffSourceInfo Alloc(Entity? entity, int refreshFrame, int lvl)
    {
        var info = ObjectPool<BuffSourceInfo>.DefaultAlloc();
        info.Entity = entity;
        info.RefreshFrame = refreshFrame;
        info.Lvl = lvl;
        return info;
    }

    public void Recycle()
    {
        Entity = default;
        ObjectPool<BuffSourceInfo>.DefaultRecycle(this);
    }
}
