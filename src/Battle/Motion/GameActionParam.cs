namespace Skirmish.Battle;

public class GameActionParam
{
    private IObjectPool? _pool;

    public GameContext Context = null!;

    /// <summary>One that is used again after its action. It has the values of its last use until all of them are set.</summary>
    public static T Alloc<T>()
        where T : GameActionParam, new()
    {
        var param = ObjectPool<T>.DefaultAlloc();
        param._pool = ObjectPool<T>.Default;
        return param;
    }

    /// <summary>Nothing happens to what somebody made for himself.</summary>
    public void Recycle() => _pool?.RecycleObject(this);
}
