namespace Skirmish.Battle;

public class SkillDynMeta : DynMeta
{
    public bool ForbidActiveSkill;
    public SkillDynItem[] Skills = [];
    [ResId(typeof(SkillRes))] public uint[] ExtSkills = [];
    public long UltimateSkillEnergyRatio;
}
