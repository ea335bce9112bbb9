/*
 * Lists how a weapon is cast; emit, link and melee weapons return Direction.
 */
namespace Skirmish.Battle;

public enum WeaponCastType
{
    None,
    Self,
    Direction,
    Unit,
    Pos,
}
