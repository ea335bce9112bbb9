namespace Skirmish.Battle;

[Flags]
public enum SkillUsage : uint
{
    None = 0,
    Attack = 1,
    Enhance = 2,
    Assist = 4,
    Dart = 8,
    Ctrl = 16,
    All = 0xFFFFFFFF,
}
