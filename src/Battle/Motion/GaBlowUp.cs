namespace Skirmish.Battle;

/// <summary>Lifts an entity up in circles around what blows it.</summary>
public sealed class GaBlowUp : GameAction<GaBlowUpParam>
{
    public override bool Update() => throw new NotSupportedException("GaBlowUp.Update");
    protected override void OnStart() => throw new NotSupportedException("GaBlowUp.OnStart");
    protected override void OnStop() => throw new NotSupportedException("GaBlowUp.OnStop");
}

public sealed class GaBlowUpParam : GameActionParam
{
    public PoolObjectHandle<Entity> BlowObj;
    public PoolObjectHandle<Entity> Entity;
    public long SpeedY;
    public long MaxHeight;
    public long Radius;
    public long AngleSpeed;
    public string? AudioRes;
}
