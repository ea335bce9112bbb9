namespace Skirmish.Battle;

public enum UnitState
{
    Invalid,
    Born,
    Alive,
    Dying,
    Dead,
    DieEnd,
}
