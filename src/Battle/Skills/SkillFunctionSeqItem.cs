namespace Skirmish.Battle;

public class SkillFunctionSeqItem
{
    public string Name = "";
    public string Desc = "";
    public uint IconId;
    public int CdMs;
    [ResId(typeof(EntityRes))] public uint FilterEntId;
    public TargetFilterRes[] Filter = [];
    [ResId(typeof(FunctionSeqRes))] public uint FcId;
    public CtrlFlag CtrlFlag = CtrlFlag.Release;
    public CastType CastType = CastType.Self;
    public CampTypeMask CampFilter = CampTypeMask.AllCamp;
    public UnitTypeFlag TargetFilter = UnitTypeFlag.AllUnit;
    public long Distance;
    public long Radius;
    [FixedRad] public long Angle;
    public int CastCnt = 1;
    public long Height;
}
