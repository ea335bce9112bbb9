namespace Skirmish.Battle;

/// <summary>Gives a unit a shield for a time.</summary>
public sealed class GaHpShield : GameAction<GaHpShieldParam>
{
    public override bool Update() => throw new NotSupportedException("GaHpShield.Update");
    protected override void OnStart() => throw new NotSupportedException("GaHpShield.OnStart");
    protected override void OnStop() => throw new NotSupportedException("GaHpShield.OnStop");
}

public sealed class GaHpShieldParam : GameActionParam
{
    public PoolObjectHandle<Entity> Entity;
    public long HpShieldVal;
    public int DurationMs;
}
