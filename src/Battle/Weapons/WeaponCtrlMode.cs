namespace Skirmish.Battle;

/// <summary>When a weapon attacks: whenever it finds a target, while the button is held, or when the button is released.</summary>
public enum WeaponCtrlMode
{
    Auto,
    Hold,
    Release,
}
