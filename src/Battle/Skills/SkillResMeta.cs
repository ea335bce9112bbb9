namespace Skirmish.Battle;

public class SkillResMeta
{
    public int SlotCnt = 3;
    public int ExtSlotCnt = 2;
    [ResId(typeof(SkillRes))] public uint[] PassiveSkills = [];
    [ResId(typeof(SkillRes))] public uint[] ActiveSkills = [];
    [ResId(typeof(SkillRes))] public uint[] ExtraSkill = [];

    /// <summary>What a role is known for: its first habit and all that it does on demand.</summary>
    public IEnumerable<uint> DefaultSkills => PassiveSkills.Take(1).Concat(ActiveSkills);
}
