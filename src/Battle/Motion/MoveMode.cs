/*
 * Lists the kinds of movement order: none, direction, position or entity.
 */
namespace Skirmish.Battle;

public enum MoveMode
{
    None,
    Direction,
    Position,
    Entity,
}
