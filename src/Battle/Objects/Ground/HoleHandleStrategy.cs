/*
 * Used for both Hole and HoleDrop in ResMetaTerrainHandler; None matches none of the checks in
 * ComTerrainHandler.
 */
namespace Skirmish.Battle;

public enum HoleHandleStrategy
{
    None,
    Avoid,
    Damage,
}
