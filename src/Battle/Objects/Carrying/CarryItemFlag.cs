/*
 * Combinable options of a carried item, such as taking its carrier's camp.
 */
namespace Skirmish.Battle;

[Flags]
public enum CarryItemFlag
{
    None = 0,
    SelfCampCarry = 1,
    EnemyCampCarry = 2,
    AdjustToOwnerCamp = 4,
}
