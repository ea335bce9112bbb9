namespace Skirmish.Battle;

public class ResGridArea : ResFunctionArea
{
    public PhysicsLayer Mask;
    public CampTypeMask CampFilter = CampTypeMask.EnemyCamp;

    /// <summary>Entities that are not units are always ignored.</summary>
    public UnitTypeFlag TargetFilter = UnitTypeFlag.AllUnit;
}
