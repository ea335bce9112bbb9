namespace Skirmish.Battle;

public enum RoleStatatisticType
{
    AllRole,
    LastRole,
}
