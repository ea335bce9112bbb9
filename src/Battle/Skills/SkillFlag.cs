namespace Skirmish.Battle;

[Flags]
public enum SkillFlag
{
    None = 0,
    PlayerFirst = 1,
    SharedEntityGroup = 2,
    InitCd = 4,
    PauseMove = 8,
    NoForbidden = 16,
    NoPause = 64,
}
