namespace Skirmish.Battle;

public enum WeaponCtrlMode
{
    Auto,
    Hold,
    Release,
}
