namespace Skirmish.Battle;

/// <summary>Pushes an entity over the ground.</summary>
public sealed class GaHitBack : GameAction<GaHitBackParam>
{
    public override bool Update() => throw new NotSupportedException("GaHitBack.Update");
    protected override void OnStart() => throw new NotSupportedException("GaHitBack.OnStart");
    protected override void OnStop() => throw new NotSupportedException("GaHitBack.OnStop");
}

public sealed class GaHitBackParam : GameActionParam
{
    public PoolObjectHandle<Entity> Source;
    public PoolObjectHandle<Entity> Entity;
    public Vector2d Offset;
    public int TimeMs;
    public bool ForbidOperation;
}
