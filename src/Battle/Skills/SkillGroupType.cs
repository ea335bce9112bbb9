namespace Skirmish.Battle;

public enum SkillGroupType
{
    Default,
    Sepeate,
    ByResId,
    BySlot,
}
