namespace Skirmish.Battle;

/// <summary>Throws an entity from a given height with a given velocity. It takes no damage during the flight.</summary>
public sealed class GaDrop : FlightAction<GaDropParam>
{
    private static readonly MovementLock FlightLock = new(
        PhysicsLayer.Block | PhysicsLayer.Hole | PhysicsLayer.Bush,
        EntityAbnormityType.ForbidMove, EntityAbnormityType.ForbidAttack, EntityAbnormityType.ForbidSkill,
        EntityAbnormityType.IgnoreDamage, EntityAbnormityType.IgnoreCollision, EntityAbnormityType.ForbidSelection);

    private protected override MovementLock MovementLock => FlightLock;
    protected override TransformType MoveType => TransformType.Effect;

    protected override void OnStart()
    {
        Param.Entity.Value?.Transform2D.HeightPos = Param.StartHeight;
        TakeOff(Param.StartVelV, Param.Vel);
    }
}

/// <summary>Speeds are in units per second.</summary>
public sealed class GaDropParam : FlightActionParam
{
    public long StartHeight;

    /// <summary>The vertical speed, upwards.</summary>
    public long StartVelV;
    public Vector2d Vel;
}
