namespace Skirmish.Battle;

[Flags]
public enum SkillTypeMask
{
    None = 0,
    Normal = 1,
    Ultimate = 2,
    Other = 4,
}
