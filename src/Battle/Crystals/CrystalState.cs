namespace Skirmish.Battle;

public enum CrystalState
{
    Inactive,
    Cooldown,
    Normal,
    Active,
}
