/*
 * Bit flags by which buff actions are stopped or forbidden as a group.
 */
namespace Skirmish.Battle;

[Flags]
public enum BuffActionFlag
{
    None = 0,
    Ctrl = 1,
    MoveLimit = 2,
    SlowDown = 4,
}
