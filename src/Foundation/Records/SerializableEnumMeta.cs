namespace Skirmish.Foundation;

/// <summary>Like <see cref="SerializableMeta"/>, with an enum value as the type.</summary>
public abstract class SerializableEnumMeta : IRecordHooks
{
    [NotStored] public object? Meta;
    [Stored] private string _v = "";

    public abstract Type TypeKey { get; }

    public abstract int TypeIntVal { get; set; }

    public abstract Type? MetaType { get; }

    public void SetType(int t)
    {
        if (t == TypeIntVal && Meta is not null)
            return;

        TypeIntVal = t;
        ResetMeta();
    }

    /// <summary>Resets the parameters to their defaults.</summary>
    public virtual void ResetMeta() => Meta = TypeFactory.CreateInstance(MetaType);

    public virtual void OnBeforeSerialize() => _v = Meta is null ? "" : JsonRecord.Write(Meta);

    public void OnAfterDeserialize()
    {
        Meta = MetaHelper.ReadMeta(MetaType, Meta, _v);
        _v = "";
    }
}

public abstract class SerializableEnumMeta<T> : SerializableEnumMeta where T : struct, Enum
{
    public T Type;

    public override Type TypeKey => typeof(T);

    public override int TypeIntVal
    {
        get => Convert.ToInt32(Type);
        set => Type = (T)Enum.ToObject(typeof(T), value);
    }

    public override Type? MetaType => GetMetaType(Type);

    /// <summary>The class of a type's parameters. Null if it has none.</summary>
    public abstract Type? GetMetaType(T type);
}
