/*
 * Phases of a ComCarryItem: free, held by a carrier, or falling.
 */
namespace Skirmish.Battle;

public enum CarryItemState
{
    Default,
    Carrying,
    Dropping,
}
