namespace Skirmish.Battle;

/// <summary>
/// A part of a record that can be any kind of <typeparamref name="T"/>. The <c>[ResMeta]</c> attribute of the kind specifies
/// the class of the settings.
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

    /// <summary>Called when the kind has changed, to update data that depends on it.</summary>
    protected virtual void OnKindSet()
    {
    }
}
