namespace Skirmish.Battle;

/// <summary>
/// A part of a guide that can be of different kinds. Only the settings of a kind are defined here, for example <c>GcWaitTimeMeta</c> for
/// the kind "GcWaitTime". The client implements the kinds.
/// </summary>
public abstract class GuideKindRes<T> : SerializableMeta where T : class
{
    private const string Suffix = "Meta";

    /// <summary>The name of the class that implements the kind. Empty without a kind.</summary>
    public string Kind => Type == null ? "" : NameOf(Type);

    public T? Settings => Meta as T;

    public sealed override Type TypeKey => typeof(T);

    public sealed override Type? FindType(string name) => base.FindType(name + Suffix);

    protected sealed override string NameOf(Type kind) => kind.Name[..^Suffix.Length];
}
