namespace Skirmish.Battle;

/// <summary>A tower of a lane.</summary>
[ResMeta(typeof(ResMetaGameUnit))]
public class ComMobaTowerUnit : ComGameUnit
{
    protected override UnitTypeFlag InternalUnitFlag => UnitTypeFlag.Tower | UnitTypeFlag.Building;

    public void RefreshLockTarget() => throw new NotSupportedException("ComMobaTowerUnit.RefreshLockTarget");
}
