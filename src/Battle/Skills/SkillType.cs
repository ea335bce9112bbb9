namespace Skirmish.Battle;

public enum SkillType
{
    Normal,
    Ultimate,
    Other,
}
