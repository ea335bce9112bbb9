namespace Skirmish.Battle;

/// <summary>Skills that a single entity gets at its creation, in addition to those of its record.</summary>
public class SkillDynMeta : DynMeta
{
    /// <summary>Only creates the passive skills of the record.</summary>
    public bool ForbidActiveSkill;
    public SkillDynItem[] Skills = [];
    [ResId(typeof(SkillRes))] public uint[] ExtSkills = [];
    public long UltimateSkillEnergyRatio;
}
