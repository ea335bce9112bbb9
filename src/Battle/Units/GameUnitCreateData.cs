namespace Skirmish.Battle;

/// <summary>How a unit begins, given in its entity's creation info.</summary>
public sealed class GameUnitCreateData
{
    public UnitState DefaultState = UnitState.Born;
    public IUnitDieEndProcessor? DieEndProcessor;
}
