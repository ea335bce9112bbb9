namespace Skirmish.Client;

/// <summary>
/// Base class of the conditions that guides use. Its name is that of its settings class in <c>Battle/Guides</c> without the suffix
/// "Meta". Each condition has a single shared instance.
/// </summary>
[TypeRegister(typeof(Condition), ignoreThisType: true)]
public abstract class Condition
{
    private static readonly Dictionary<string, Condition> Conditions = TypeFactory.GetTypes(typeof(Condition))
        .ToDictionary(static type => type.Name, static type => (Condition)TypeFactory.CreateInstance(type)!);

    public static bool DoCheck(ConditionRes res) =>
        res.Settings == null ? !res.IsUnknown : Conditions.TryGetValue(res.Kind, out var kind) && kind.IsMet(res.Settings) == res.True;

    protected abstract bool IsMet(ConditionMeta settings);
}

public abstract class Condition<T> : Condition where T : ConditionMeta
{
    protected sealed override bool IsMet(ConditionMeta settings) => Check((T)settings);

    protected abstract bool Check(T meta);
}
