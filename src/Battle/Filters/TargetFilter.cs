using System.Runtime.CompilerServices;

namespace Skirmish.Battle;

/// <summary>
/// A condition on a target. To add a kind, derive from <see cref="TargetFilter{T}"/> and name its record with
/// <c>[ResMeta]</c>. One object serves all battles, so a kind keeps no state.
/// </summary>
[TypeRegister(typeof(TargetFilter), ignoreThisType: true)]
public abstract class TargetFilter
{
    private static readonly Dictionary<Type, TargetFilter> FilterTable =
        TypeFactory.GetTypes(typeof(TargetFilter)).ToDictionary(t => t, t => (TargetFilter)TypeFactory.CreateInstance(t)!);

    public abstract bool Check(TargetFilterRes res, GameContext context, Entity? source, Entity? target);

    /// <summary>Makes sure that the kinds are known.</summary>
    public static void Init() => RuntimeHelpers.RunClassConstructor(typeof(TargetFilter).TypeHandle);

    public static TargetFilter? GetFilter(Type? filterType) =>
        filterType == null ? null : FilterTable.GetValueOrDefault(filterType);

    /// <summary>Every entry passes; an empty list passes.</summary>
    public static bool Check(TargetFilterRes[]? list, GameContext context, Entity? source, Entity? target)
    {
        foreach (var res in list ?? [])
        {
            if (!Passes(res, context, source, target))
                return false;
        }

        return true;
    }

    /// <summary>At least one entry passes; an empty list fails.</summary>
    public static bool CheckAny(TargetFilterRes[]? list, GameContext context, Entity? source, Entity? target)
    {
        foreach (var res in list ?? [])
        {
            if (Passes(res, context, source, target))
                return true;
        }

        return false;
    }

    // An entry of an unknown kind never passes.
    private static bool Passes(TargetFilterRes res, GameContext context, Entity? source, Entity? target) =>
        res.FilterInstance?.Check(res, context, source, target) ?? false;
}

/// <summary>A filter with a record of its own.</summary>
public abstract class TargetFilter<T> : TargetFilter
    where T : class
{
    /// <summary>Fails without a fitting record, whatever <see cref="TargetFilterRes.True"/> says.</summary>
    public sealed override bool Check(TargetFilterRes res, GameContext context, Entity? source, Entity? target) =>
        res.Meta is T meta && Check(meta, context, source, target) == res.True;

    protected abstract bool Check(T meta, GameContext context, Entity? source, Entity? target);
}

/// <summary>A filter without a record.</summary>
public abstract class TargetFilterNoParam : TargetFilter
{
    public sealed override bool Check(TargetFilterRes res, GameContext context, Entity? source, Entity? target) =>
        Check(context, source, target) == res.True;

    protected abstract bool Check(GameContext context, Entity? source, Entity? target);
}
