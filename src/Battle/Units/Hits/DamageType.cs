namespace Skirmish.Battle;

public enum DamageType
{
    Default,
    Physical,
    Magical,

    /// <summary>Ignores shields and the damage reduction of the victim.</summary>
    Real,
}
