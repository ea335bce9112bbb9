namespace Skirmish.Client;

/// <summary>
/// Whether something is so for the player, as guides ask it. A kind is called like its settings in <c>Battle/Guides</c>,
/// without the "Meta"; there is one object of each.
/// </summary>
[TypeRegister(typeof(Condition), ignoreThisType: true)]
public abstract class Condition
{
    private static readonly Dictionary<string, Condition> Kinds = TypeFactory.GetTypes(typeof(Condition))
        .ToDictionary(static type => type.Name, static type => (Condition)TypeFactory.CreateInstance(type)!);

    public static bool DoCheck(ConditionRes res) =>
        res.Settings == null ? !res.IsUnknown : Kinds.TryGetValue(res.Kind, out var kind) && kind.Holds(res.Settings) == res.True;

    protected abstract bool Holds(ConditionMeta settings);
}

public abstract class Condition<T> : Condition where T : ConditionMeta
{
    protected sealed override bool Holds(ConditionMeta settings) => Check((T)settings);

    protected abstract bool Check(T meta);
}
