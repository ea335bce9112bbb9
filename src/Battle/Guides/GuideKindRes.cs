namespace Skirmish.Battle;

/// <summary>
/// A place in a guide for one of many kinds. Only their settings are known here, <c>GcWaitTimeMeta</c> for the kind "GcWaitTime":
/// what a kind does is up to the client.
/// </summary>
public abstract class GuideKindRes<T> : SerializableMeta where T : class
{
    private const string Ending = "Meta";

    /// <summary>The class that does it; empty without a kind.</summary>
    public string Kind => Type == null ? "" : NameOf(Type);

    public T? Settings => Meta as T;

    public sealed override Type TypeKey => typeof(T);

    public sealed override Type? FindKind(string name) => base.FindKind(name + Ending);

    protected sealed override string NameOf(Type kind) => kind.Name[..^Ending.Length];
}
