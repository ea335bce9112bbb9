/*
 * Valid is 0, so a field left unset means Valid.
 */
namespace Skirmish.Battle;

public enum EntityCheckType
{
    Valid,
    Alive,
    Enable,
}
