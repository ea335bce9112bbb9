namespace Skirmish.Battle;

/// <summary>One source of a buff, with its own level and life time.</summary>
public sealed class BuffSourceInfo : SingleLinkNode<BuffSourceInfo>
{
    public PoolObjectHandle<Entity> Entity;
    public int Lvl;

    /// <summary>Start of the life time.</summary>
    public int RefreshFrame;
    public BuffLevelInfo LvlRes = null!;

    /// <summary>Unlimited if 0 or less.</summary>
    public int LifeTimeMs;

    public static BuffSourceInfo Alloc(Entity? entity)
    {
        var info = ObjectPool<BuffSourceInfo>.DefaultAlloc();
        info.Entity = entity;
        return info;
    }

    public void Recycle()
    {
        Entity = default;
        ObjectPool<BuffSourceInfo>.DefaultRecycle(this);
    }
}
