namespace Skirmish.Battle;

public enum WeaponAtkType
{
    Mannual,
    Auto,
}
