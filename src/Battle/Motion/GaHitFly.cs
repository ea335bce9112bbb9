/*
 * Turns a wanted peak height and distance into take-off speeds. FlightAction then does the rest:
 * it locks the entity, applies gravity each frame and ends the flight on landing.
 */
namespace Skirmish.Battle;

/// <summary>Knocks an entity into the air, with a given height and distance.</summary>
public sealed class GaHitFly : FlightAction<GaHitFlyParam>
{
    /// <summary>
    /// A tenth of a second. It keeps the divisor above zero when FlyHeight is 0.
    /// </summary>
    private const long MinFlightTime = FixedMath.One / 10;

    private static readonly MovementLock FlightLock = new(
        PhysicsLayer.Block | PhysicsLayer.Hole | PhysicsLayer.Bush,
        EntityAbnormityType.ForbidMove, EntityAbnormityType.ForbidAttack, EntityAbnormityType.ForbidSkill,
        EntityAbnormityType.IgnoreCollision, EntityAbnormityType.ForbidSelection);

    private protected override MovementLock MovementLock => FlightLock;
    protected override TransformType MoveType => TransformType.Lock;

    protected override void OnStart()
    {
        var gravity = GameConfig.Instance.Gravity;
        // The speed that gravity uses up exactly at the peak: gravity 10 and height 5 give 10.
        var speedY = FixedMath.FixSqrt(2 * FixedMath.FixMul(gravity, Param.FlyHeight));
        // Rise and fall take equally long, here 2 * 10 / 10 = 2 seconds, so a BackOffset of 6
        // becomes 3 per second.
        TakeOff(speedY, Param.BackOffset.FixDiv(Math.Max(MinFlightTime, 2 * FixedMath.FixDiv(speedY, gravity))));
    }
}

public sealed class GaHitFlyParam : FlightActionParam
{
    public long FlyHeight;
    public Vector2d BackOffset;
}
