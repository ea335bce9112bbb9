namespace Skirmish.Battle;

/// <summary>When a weapon selects a target itself: always, only if the player does not aim, or never.</summary>
public enum WeaponAimMode
{
    Auto,
    AutoManual,
    Manual,
}
