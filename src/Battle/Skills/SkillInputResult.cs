namespace Skirmish.Battle;

public enum SkillInputResult
{
    Invalid,
    Success,
    NoTarget,
    Forbid,
}
