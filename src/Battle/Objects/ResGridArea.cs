namespace Skirmish.Battle;

public class ResGridArea
{
    public PhysicsLayer Mask;
    public CampTypeMask CampFilter = CampTypeMask.EnemyCamp;
    public UnitTypeFlag TargetFilter = UnitTypeFlag.AllUnit;
    public bool DestroyWhenOwnerDead;
    public FunctionRes[] EnterFunc = [];
    public int StayFuncIntervalMs;
    public FunctionRes[] StayFunc = [];
    public FunctionRes[] ExitFunc = [];
}
