namespace Skirmish.Battle;

/// <summary>The bullets of one volley, which together hit each unit only once. Recycled with its last bullet.</summary>
public sealed class BulletGroup
{
    public int RefCnt;
    public readonly PoolObjectHandleList<ComGameUnit> TriggerList = [];

    public static BulletGroup Alloc()
    {
        var group = ObjectPool<BulletGroup>.DefaultAlloc();
        group.RefCnt = 0;
        group.TriggerList.Clear();
        return group;
    }

    public void Recycle() => ObjectPool<BulletGroup>.DefaultRecycle(this);
}
