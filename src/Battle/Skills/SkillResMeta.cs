namespace Skirmish.Battle;

public class SkillResMeta
{
    public int SlotCnt = 3;
    public int ExtSlotCnt = 2;
    [ResId(typeof(SkillRes))] public uint[] PassiveSkills = [];
    [ResId(typeof(SkillRes))] public uint[] ActiveSkills = [];
    [ResId(typeof(SkillRes))] public uint[] ExtraSkill = [];

    /// <summary>The skills that are displayed for a role: the first passive skill and all active ones.</summary>
    public IEnumerable<uint> DefaultSkills => PassiveSkills.Take(1).Concat(ActiveSkills);
}
