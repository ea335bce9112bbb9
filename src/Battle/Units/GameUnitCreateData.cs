namespace Skirmish.Battle;

/// <summary>The initial state of a unit, passed in the creation data of its entity.</summary>
public sealed class GameUnitCreateData
{
    public UnitState DefaultState = UnitState.Born;
    public IUnitDieEndProcessor? DieEndProcessor;
}
