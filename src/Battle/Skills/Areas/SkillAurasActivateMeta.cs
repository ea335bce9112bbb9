namespace Skirmish.Battle;

public class SkillAurasActivateMeta
{
    public CampTypeMask TargetCamp = CampTypeMask.Self | CampTypeMask.FriendCamp;
    public UnitTypeFlag TargetType = UnitTypeFlag.Role;
    [ResId(typeof(BuffRes))] public uint BuffResId;
    public long Raidus = 5_000_000;
    public int RefreshTimeMs = 100;
    public string AurasEffect = "";
    public FunctionRes[] ActivateFunc = [];
}
