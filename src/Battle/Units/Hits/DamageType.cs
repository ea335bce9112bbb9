namespace Skirmish.Battle;

public enum DamageType
{
    Default,
    Physical,
    Magical,
    Real,
}
