/*
 * Bit flags, each a separate power of two, so one value can combine several.
 */
namespace Skirmish.Battle;

[Flags]
public enum GameModeOption
{
    None = 0,
    EnableGhost = 1,
    ForbidCrystal = 2,
    CollectSkill = 4,
    ChangeRoleKeepState = 8,
}
