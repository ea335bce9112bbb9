/*
 * Values for the Bush setting of ResMetaTerrainHandler, where Hide is the default.
 */
namespace Skirmish.Battle;

public enum BushHandleStrategy
{
    None,
    Hide,
}
