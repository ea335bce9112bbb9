namespace Skirmish.Battle;

public class SkillAreaFunctionMeta
{
    public CampTypeMask TargetCamp = CampTypeMask.Self | CampTypeMask.FriendCamp;
    public UnitTypeFlag TargetType = UnitTypeFlag.Monster | UnitTypeFlag.Role;
    public long Radius = 1_000_000;
    public int TimeMs;
    public int DelayMs;
    public bool RealtimePos = true;
    public FunctionRes[] Funcs = [];
    public FunctionRes[] SelfFuncs = [];
    public string Effect = "";
}
