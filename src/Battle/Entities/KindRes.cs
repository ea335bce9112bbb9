namespace Skirmish.Battle;

/// <summary>
/// A place in a record for any kind of <typeparamref name="T"/>, with the settings of the class that the kind names with
/// <c>[ResMeta]</c>.
/// </summary>
public abstract class KindRes<T> : SerializableMeta
{
    public sealed override Type TypeKey => typeof(T);

    public sealed override Type? GetMetaType(Type? type) => MetaHelper.GetResMetaType(type);

    public sealed override void SetType(Type? t)
    {
        base.SetType(t);
        OnKindSet();
    }

    public sealed override void OnAfterDeserialize()
    {
        base.OnAfterDeserialize();
        OnKindSet();
    }

    /// <summary>The place to keep what belongs to the kind.</summary>
    protected virtual void OnKindSet()
    {
    }
}
