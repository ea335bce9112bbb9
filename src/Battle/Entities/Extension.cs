using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Battle;

/// <summary>Extension methods for entities and components that may no longer exist.</summary>
public static partial class Extension
{
    public static bool IsValidEntity([NotNullWhen(true)] this Entity? entity) => entity != null;
    public static bool IsValidEntity(this PoolObjectHandle<Entity> handle) => handle.HasValue;
    public static bool IsActiveEntity([NotNullWhen(true)] this Entity? entity) => entity is { Enabled: true };
    public static bool IsActiveEntity(this PoolObjectHandle<Entity> handle) => handle.Value.IsActiveEntity();

    public static bool IsValidCom([NotNullWhen(true)] this ComBase? com) => com?.Entity != null;
    public static bool IsActiveCom([NotNullWhen(true)] this ComBase? com) => com is { Enabled: true };

    public static bool IsValidCom<T>(this PoolObjectHandle<T> handle)
        where T : ComBase => handle.Value.IsValidCom();

    public static bool IsActiveCom<T>(this PoolObjectHandle<T> handle)
        where T : ComBase => handle.Value.IsActiveCom();

    /// <summary>The last entity in the chain of owners. The entity itself if it has no owner.</summary>
    [return: NotNullIfNotNull(nameof(entity))]
    public static Entity? GetOwnerEntity(this Entity? entity)
    {
        while (entity?.DirectOwner is { } owner)
            entity = owner;

        return entity;
    }

    /// <summary>The direct owner. The entity itself if it has no owner.</summary>
    [return: NotNullIfNotNull(nameof(entity))]
    public static Entity? GetDirectOwnerEntity(this Entity? entity) => entity?.DirectOwner ?? entity;

    /// <summary>True if the owner is anywhere in the entity's chain of owners.</summary>
    public static bool IsOwnedBy(this Entity? entity, Entity owner)
    {
        var next = entity?.DirectOwner;
        while (next != null && next != owner)
            next = next.DirectOwner;

        return next != null;
    }

    /// <summary>The first unit in the chain of owners, starting with the entity itself.</summary>
    public static ComGameUnit? GetOwnerUnit(this Entity? entity)
    {
        for (; entity != null; entity = entity.DirectOwner)
        {
            if (entity.Unit != null)
                return entity.Unit;
        }

        return null;
    }

    /// <summary>The last unit in the chain of owners, starting with the entity itself.</summary>
    public static ComGameUnit? GetRootOwnerUnit(this Entity? entity)
    {
        ComGameUnit? unit = null;
        for (; entity != null; entity = entity.DirectOwner)
            unit = entity.Unit ?? unit;

        return unit;
    }

    /// <summary>True if the source can select the target.</summary>
    public static bool CheckSelection(this Entity source, Entity target)
    {
        if (source.Unit != null)
            return source.Unit.CheckSelection(target);

        return !target.Abnormity.Check(EntityAbnormityType.ForbidSelection) && target.IsVisableForCamp(source.CampId);
    }
}
