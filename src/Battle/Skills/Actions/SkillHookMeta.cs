namespace Skirmish.Battle;

public class SkillHookMeta
{
    [ResId(typeof(EntityRes))] public uint HookResId;
    public long Height = 500_000;
    public string HookBone = "";
    public CampTypeMask DefaultCamp = CampTypeMask.EnemyCamp;
    public UnitTypeFlag DefaultType = UnitTypeFlag.AllUnit;
}
