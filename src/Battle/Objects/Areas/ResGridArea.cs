namespace Skirmish.Battle;

public class ResGridArea : ResFunctionArea
{
    public PhysicsLayer Mask;
    public CampTypeMask CampFilter = CampTypeMask.EnemyCamp;

    /// <summary>Only units ever count.</summary>
    public UnitTypeFlag TargetFilter = UnitTypeFlag.AllUnit;
}
