namespace Skirmish.Battle;

/// <summary>Throws an entity through the air.</summary>
public sealed class GaHitFly : GameAction<GaHitFlyParam>
{
    private const long MinFlightTime = FixedMath.One / 10;

    private static readonly Grip Grip = new(
        PhysicsLayer.Block | PhysicsLayer.Hole | PhysicsLayer.Bush,
        EntityAbnormityType.ForbidMove, EntityAbnormityType.ForbidAttack, EntityAbnormityType.ForbidSkill,
        EntityAbnormityType.IgnoreCollision, EntityAbnormityType.ForbidSelection);

    private long _curSpeedY;
    private Vector2d _vel;

    public override bool Update()
    {
        if (Param.Entity.Value is not { } entity)
            return false;

        var transform = entity.Transform2D;
        _curSpeedY -= FixedMath.FixMul(GameConfig.Instance.Gravity, FrameSeconds);
        if (_curSpeedY <= 0 && transform.HeightPos <= 0)
            return false;

        transform.HeightPos += FixedMath.FixMul(_curSpeedY, FrameSeconds);
        transform.ChangePosition(_vel.FixMul(FrameSeconds), TransformType.Lock, Param.Source.Value);
        return true;
    }

    protected override void OnStart()
    {
        var gravity = GameConfig.Instance.Gravity;
        _curSpeedY = FixedMath.FixSqrt(2 * FixedMath.FixMul(gravity, Param.FlyHeight));
        _vel = Param.BackOffset.FixDiv(Math.Max(MinFlightTime, 2 * FixedMath.FixDiv(_curSpeedY, gravity)));
        if (Param.Entity.Value is { } entity)
            Grip.Hold(entity);
    }

    protected override void OnStop()
    {
        if (Param.Entity.Value is not { } entity)
            return;

        entity.Transform2D.HeightPos = 0;
        Grip.Drop(entity, Param.Source.Value);
    }
}

public sealed class GaHitFlyParam : GameActionParam
{
    public PoolObjectHandle<Entity> Source;
    public PoolObjectHandle<Entity> Entity;
    public long FlyHeight;
    public Vector2d BackOffset;
}
