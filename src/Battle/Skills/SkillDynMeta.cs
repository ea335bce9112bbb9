namespace Skirmish.Battle;

public class SkillDynMeta : DynMeta
{
    public bool ForbidActiveSkill;
    public SkillDynItem[] Skills = [];
    public uint[] ExtSkills = [];
    public long UltimateSkillEnergyRatio;
}
