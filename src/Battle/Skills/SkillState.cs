namespace Skirmish.Battle;

public enum SkillState
{
    Invalid,
    Cooldown,
    Ready,
    Charge,
    Using,
}
