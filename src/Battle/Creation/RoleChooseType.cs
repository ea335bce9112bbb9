namespace Skirmish.Battle;

public enum RoleChooseType
{
    ChooseAtHome,
    ChooseOnStart,
    ChooseOnDeath,
    RandomOnStart,
    RandomOnDeath,
    GlobalRandomOnStart,
    ChooseAtHomeWhenLocked,
    Mannual,
}
