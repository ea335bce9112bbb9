namespace Skirmish.Battle;

public enum RoleListType
{
    Owned,
    All,
}
