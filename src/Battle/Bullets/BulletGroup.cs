namespace Skirmish.Battle;

/// <summary>The bullets of one volley, which hit each unit once. The last of them takes the group with it.</summary>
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
