namespace Skirmish.Battle;

/// <summary>Conditions that can be checked on an entity.</summary>
public enum EntityCheckType
{
    Valid,

    /// <summary>Entities that are not units always count as alive.</summary>
    Alive,
    Enable,
}

public static class EntityCheckTypeExtensions
{
    public static bool IsMet(this EntityCheckType type, Entity entity) => type switch
    {
        EntityCheckType.Valid => true,
        EntityCheckType.Alive => entity.Unit is null or { IsAlive: true },
        EntityCheckType.Enable => entity.Enabled,
        _ => false,
    };
}
