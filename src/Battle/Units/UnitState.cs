namespace Skirmish.Battle;

public enum UnitState
{
    Invalid,
    Born,
    Alive,
    Dying,
    Dead,

    /// <summary>The death has ended. The unit is invisible, and waits to be revived or destroyed.</summary>
    DieEnd,
}
