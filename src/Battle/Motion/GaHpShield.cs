/*
 * Lends a unit one HpShield, which belongs to the action and is refilled at each start. Update
 * ends the action when the time is up or the shield is no longer active, and OnStop removes a
 * shield that is still active.
 */
namespace Skirmish.Battle;

/// <summary>Gives a unit a damage shield for a limited time.</summary>
public sealed class GaHpShield : GameAction<GaHpShieldParam>
{
    private readonly HpShield _shield = new();
    private int _startFrame;

    public override bool Update()
    {
        if (Param.Entity.Value is not { } entity || !_shield.Active)
            return false;

        if (Context.FrameSynchr.MsSince(_startFrame) < Param.DurationMs)
            return true;

        entity.Unit?.RemoveSheld(_shield);
        return false;
    }

    protected override void OnStart()
    {
        // Cleared first, so that Active comes only from AddHpShield. Without a unit it stays
        // false, and the first Update ends the action.
        _shield.Active = false;
        _shield.Val = Param.HpShieldVal;
        _startFrame = Context.FrameSynchr.CurrentFrame;
        Param.Entity.Value?.Unit?.AddHpShield(_shield);
    }

    protected override void OnStop()
    {
        // Covers a stop before the time is up.
        if (_shield.Active)
            Param.Entity.Value?.Unit?.RemoveSheld(_shield);
    }
}

public sealed class GaHpShieldParam : GameActionParam
{
    public PoolObjectHandle<Entity> Entity;
    public long HpShieldVal;
    public int DurationMs;
}
