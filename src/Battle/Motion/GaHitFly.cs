namespace Skirmish.Battle;

/// <summary>Throws an entity through the air.</summary>
public sealed class GaHitFly : GameAction<GaHitFlyParam>
{
    public override bool Update() => throw new NotSupportedException("GaHitFly.Update");
    protected override void OnStart() => throw new NotSupportedException("GaHitFly.OnStart");
    protected override void OnStop() => throw new NotSupportedException("GaHitFly.OnStop");
}

public sealed class GaHitFlyParam : GameActionParam
{
    public PoolObjectHandle<Entity> Source;
    public PoolObjectHandle<Entity> Entity;
    public long FlyHeight;
    public Vector2d BackOffset;
}
