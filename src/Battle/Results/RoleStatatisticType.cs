namespace Skirmish.Battle;

/// <summary>Whether the statistics report all roles that a player has used, or only the last one.</summary>
public enum RoleStatatisticType
{
    AllRole,
    LastRole,
}
