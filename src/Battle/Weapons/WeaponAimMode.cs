namespace Skirmish.Battle;

public enum WeaponAimMode
{
    Auto,
    AutoManual,
    Manual,
}
