namespace Skirmish.Battle;

/// <summary>The parameters of a <see cref="GameAction"/>.</summary>
public class GameActionParam
{
    private IObjectPool? _pool;

    public GameContext Context = null!;

    /// <summary>Takes an instance from the pool. It still has the values of its last use, so set all fields.</summary>
    public static T Alloc<T>()
        where T : GameActionParam, new()
    {
        var param = ObjectPool<T>.DefaultAlloc();
        param._pool = ObjectPool<T>.Default;
        return param;
    }

    /// <summary>Does nothing if the instance was created without a pool.</summary>
    public void Recycle() => _pool?.RecycleObject(this);
}
