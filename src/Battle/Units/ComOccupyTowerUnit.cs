namespace Skirmish.Battle;

/// <summary>A tower that goes to the camp that beats it.</summary>
[DynMeta(typeof(DynOccupyTowerUnit))]
public class ComOccupyTowerUnit : ComGameUnit
{
    protected override UnitTypeFlag InternalUnitFlag => UnitTypeFlag.Tower | UnitTypeFlag.Building;
}
