/*
 * Classifies the cause of a unit's death for the OnDeath handlers.
 */
namespace Skirmish.Battle;

public enum DeathReason
{
    Logic,
    Hp,
    Terrain,
    Unknown,
}
