/*
 * Decides whether ComTerrainHandler gives the entity the buff of buff terrain; only Effect does.
 */
namespace Skirmish.Battle;

public enum BuffHandleStrategy
{
    None,
    Effect,
}
