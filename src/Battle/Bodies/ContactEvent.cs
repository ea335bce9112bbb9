/*
 * Tells apart the beginning, continuation and end of a contact; None is the default.
 */
namespace Skirmish.Battle;

public enum ContactEvent
{
    None,
    Exit,
    Enter,
    Stay,
}
