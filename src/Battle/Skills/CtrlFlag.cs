/*
 * Bits for input kinds; All is 1 + 2 + 4 + 8 = 15.
 */
namespace Skirmish.Battle;

[Flags]
public enum CtrlFlag
{
    None = 0,
    Press = 1,
    Drag = 2,
    Release = 4,
    Cancel = 8,
    All = 15,
}
