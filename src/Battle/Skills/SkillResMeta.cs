namespace Skirmish.Battle;

public class SkillResMeta
{
    public int SlotCnt = 3;
    public int ExtSlotCnt = 2;
    public uint[] PassiveSkills = [];
    public uint[] ActiveSkills = [];
    public uint[] ExtraSkill = [];
}
