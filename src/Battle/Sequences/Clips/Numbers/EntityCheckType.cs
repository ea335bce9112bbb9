namespace Skirmish.Battle;

/// <summary>What may be asked about an entity.</summary>
public enum EntityCheckType
{
    Valid,

    /// <summary>Whatever is no unit counts as alive.</summary>
    Alive,
    Enable,
}

public static class EntityCheckTypeExtensions
{
    public static bool Holds(this EntityCheckType type, Entity entity) => type switch
    {
        EntityCheckType.Valid => true,
        EntityCheckType.Alive => entity.Unit is null or { IsAlive: true },
        EntityCheckType.Enable => entity.Enabled,
        _ => false,
    };
}
