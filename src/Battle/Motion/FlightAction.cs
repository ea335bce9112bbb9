namespace Skirmish.Battle;

/// <summary>Throws an entity in a ballistic arc, with a constant horizontal velocity.</summary>
public abstract class FlightAction<T> : GameAction<T>
    where T : FlightActionParam
{
    private long _curSpeedY;
    private Vector2d _vel;

    public sealed override bool Update()
    {
        if (Param.Entity.Value is not { } entity)
            return false;

        var transform = entity.Transform2D;
        _curSpeedY -= FixedMath.FixMul(GameConfig.Instance.Gravity, FrameSeconds);
        if (_curSpeedY <= 0 && transform.HeightPos <= 0)
            return false;

        transform.HeightPos += FixedMath.FixMul(_curSpeedY, FrameSeconds);
        transform.ChangePosition(_vel.FixMul(FrameSeconds), MoveType, Param.Source.Value);
        return true;
    }

    private protected abstract MovementLock MovementLock { get; }
    protected abstract TransformType MoveType { get; }

    /// <summary>Speeds are in units per second. <paramref name="speedY"/> is the upward speed, not a speed on the map.</summary>
    protected void TakeOff(long speedY, Vector2d vel)
    {
        (_curSpeedY, _vel) = (speedY, vel);
        if (Param.Entity.Value is { } entity)
            MovementLock.Apply(entity);
    }

    protected sealed override void OnStop()
    {
        if (Param.Entity.Value is not { } entity)
            return;

        entity.Transform2D.HeightPos = 0;
        MovementLock.ReleaseAndFall(entity, Param.Source.Value);
    }
}

public abstract class FlightActionParam : GameActionParam
{
    public PoolObjectHandle<Entity> Source;
    public PoolObjectHandle<Entity> Entity;
}
