namespace Skirmish.Battle;

public class SkillHitMeta
{
    public UnitTypeFlag TargetType = UnitTypeFlag.AllUnit;
    public FunctionRes[] HitFunc = [];
    public SkillHitFlag Flag;
}
