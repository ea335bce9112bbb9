/*
 * Holds a victim on a circle around BlowObj while raising it to MaxHeight, and drops it when
 * BlowObj is gone. OnStart locks the victim and takes the starting angle from its position, then
 * Update chooses between Circle and Fall each frame. The two phases share _curSpeedY: Circle keeps
 * it at SpeedY, and Fall reduces it from there. OnStop grounds the victim and releases the lock.
 */
namespace Skirmish.Battle;

/// <summary>Lifts an entity and lets it circle around the source. Once the source is gone, the entity falls.</summary>
public sealed class GaBlowUp : GameAction<GaBlowUpParam>
{
    private static readonly MovementLock MovementLock = new(
        PhysicsLayer.Block | PhysicsLayer.Hole,
        EntityAbnormityType.ForbidMove, EntityAbnormityType.ForbidAttack, EntityAbnormityType.ForbidSkill,
        EntityAbnormityType.IgnoreDamage);

    private long _curAngle;
    private long _curSpeedY;

    public override bool Update()
    {
        if (Param.Entity.Value is not { } victim)
            return false;

        if (Param.BlowObj.Value is not { } blower)
            return Fall(victim.Transform2D);

        Circle(victim.Transform2D, blower);
        return true;
    }

    protected override void OnStart()
    {
        // A reused action still holds its old values. The zero speed also makes the victim fall
        // from rest if the blower is already gone at the start.
        _curAngle = 0;
        _curSpeedY = 0;
        if (Param.Entity.Value is not { } victim)
            return;

        // Applied before the blower is checked, so the release in OnStop has its counterpart even
        // without a blower.
        MovementLock.Apply(victim);
        if (Param.BlowObj.Value is not { } blower)
            return;

        // Starting at the victim's real angle avoids a jump around the circle. The distance
        // changes to Radius at the first Circle.
        _curAngle = (victim.Transform2D.Pos - blower.Transform2D.Pos).ToAngle();
        if (!string.IsNullOrEmpty(Param.AudioRes))
            BattleHost.View.Sound(new SoundCall(Param.AudioRes, blower.SkinId) { On = victim });
    }

    protected override void OnStop()
    {
        if (Param.Entity.Value is not { } victim)
            return;

        // The last step of Fall can end below the ground, and a stop can come in mid-air.
        victim.Transform2D.HeightPos = 0;
        MovementLock.ReleaseAndFall(victim, Param.BlowObj.Value);
    }

    private void Circle(ComTransform2D victim, Entity blower)
    {
        _curAngle = FixedMath.Repeat(_curAngle + FixedMath.FixMul(Param.AngleSpeed, FrameSeconds), FixedMath.TwoPi, 0);
        // Fall inherits this upward speed, so the victim still rises a little first. With SpeedY
        // 4, gravity 10 and frames of 0.1 s, the speeds are 3, 2, 1, 0, -1, which adds 0.6 at the
        // top, even above MaxHeight.
        _curSpeedY = Param.SpeedY;

        var outward = Vector2d.CreateRotation(_curAngle);
        victim.SetDirection(-outward, null);
        victim.HeightPos = Math.Min(victim.HeightPos + FixedMath.FixMul(_curSpeedY, FrameSeconds), Param.MaxHeight);
        victim.SetPosition(blower.Transform2D.Pos + outward.FixMul(Param.Radius), TransformType.Effect, blower);
    }

    private bool Fall(ComTransform2D victim)
    {
        _curSpeedY -= FixedMath.FixMul(GameConfig.Instance.Gravity, FrameSeconds);
        victim.HeightPos += FixedMath.FixMul(_curSpeedY, FrameSeconds);
        return victim.HeightPos > 0;
    }
}

public sealed class GaBlowUpParam : GameActionParam
{
    public PoolObjectHandle<Entity> BlowObj;
    public PoolObjectHandle<Entity> Entity;
    public long SpeedY;
    public long MaxHeight;
    public long Radius;
    /// <summary>
    /// Angle per second, in the unit of FixedMath.TwoPi. A negative value reverses the circle.
    /// </summary>
    public long AngleSpeed;
    public string? AudioRes;
}
