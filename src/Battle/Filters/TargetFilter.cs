using System.Runtime.CompilerServices;

namespace Skirmish.Battle;

/// <summary>
/// A condition for a target. To add a kind, derive from <see cref="TargetFilter{T}"/> and specify the class of its settings with
/// <c>[ResMeta]</c>. All battles share one instance, so it must be stateless.
/// </summary>
[TypeRegister(typeof(TargetFilter), ignoreThisType: true)]
public abstract class TargetFilter
{
    private static readonly Dictionary<Type, TargetFilter> FilterTable =
        TypeFactory.GetTypes(typeof(TargetFilter)).ToDictionary(t => t, t => (TargetFilter)TypeFactory.CreateInstance(t)!);

    public abstract bool Check(TargetFilterRes res, GameContext context, Entity? source, Entity? target);

    /// <summary>Registers all kinds of filters.</summary>
    public static void Init() => RuntimeHelpers.RunClassConstructor(typeof(TargetFilter).TypeHandle);

    public static TargetFilter? GetFilter(Type? filterType) =>
        filterType == null ? null : FilterTable.GetValueOrDefault(filterType);

    /// <summary>True if all filters pass, or if there are none.</summary>
    public static bool Check(TargetFilterRes[]? list, GameContext context, Entity? source, Entity? target)
    {
        foreach (var res in list ?? [])
        {
            if (!Passes(res, context, source, target))
                return false;
        }

        return true;
    }

    /// <summary>True if at least one filter passes. False if there are none.</summary>
    public static bool CheckAny(TargetFilterRes[]? list, GameContext context, Entity? source, Entity? target)
    {
        foreach (var res in list ?? [])
        {
            if (Passes(res, context, source, target))
                return true;
        }

        return false;
    }

    // Filters of an unknown kind never pass.
    private static bool Passes(TargetFilterRes res, GameContext context, Entity? source, Entity? target) =>
        res.FilterInstance?.Check(res, context, source, target) ?? false;
}

/// <summary>A filter with settings.</summary>
public abstract class TargetFilter<T> : TargetFilter
    where T : class
{
    /// <summary>Fails if the settings are missing or have the wrong type, regardless of <see cref="TargetFilterRes.True"/>.</summary>
    public sealed override bool Check(TargetFilterRes res, GameContext context, Entity? source, Entity? target) =>
        res.Meta is T meta && Check(meta, context, source, target) == res.True;

    protected abstract bool Check(T meta, GameContext context, Entity? source, Entity? target);
}

/// <summary>A filter without settings.</summary>
public abstract class TargetFilterNoParam : TargetFilter
{
    public sealed override bool Check(TargetFilterRes res, GameContext context, Entity? source, Entity? target) =>
        Check(context, source, target) == res.True;

    protected abstract bool Check(GameContext context, Entity? source, Entity? target);
}
