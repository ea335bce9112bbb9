namespace Skirmish.Foundation;

/// <summary>
/// A polymorphic value in a record: a class, and the parameters for it. Serialized as the short name of the class and the
/// parameters as JSON.
/// </summary>
public class SerializableMeta : IRecordHooks
{
    [NotStored] public Type? Type;
    [NotStored] public object? Meta;
    [Stored] private string _v = "";
    [Stored] private string _t = "";

    /// <summary>True if the type is optional.</summary>
    public virtual bool MayBeEmpty => false;

    /// <summary>The base class of the allowed types.</summary>
    public virtual Type? TypeKey => null;

    public string TypeString => _t;

    public Type? MetaType => GetMetaType(Type);

    /// <summary>The class of a type's parameters. Null if it has none.</summary>
    public virtual Type? GetMetaType(Type? type) => type;

    /// <summary>Finds the class for a name in a record.</summary>
    public virtual Type? FindType(string name) => TypeFactory.GetTypeByName(name);

    /// <summary>The name of a class in records.</summary>
    protected virtual string NameOf(Type kind) => kind.Name;

    public virtual void SetType(Type? t)
    {
        if (t == Type)
            return;

        Type = t;
        ResetMeta();
    }

    /// <summary>Creates parameters for the current type. Values of fields with the same name are kept.</summary>
    public virtual void ResetMeta()
    {
        var metaType = MetaType;
        if (metaType is null)
        {
            Meta = null;
            return;
        }

        var carriedOver = Meta is null ? null : JsonRecord.Read(metaType, JsonRecord.Write(Meta));
        Meta = carriedOver ?? TypeFactory.CreateInstance(metaType);
    }

    public virtual void OnBeforeSerialize()
    {
        _t = Type is null ? "" : NameOf(Type);
        _v = Type is null || Meta is null ? "" : JsonRecord.Write(Meta);
    }

    public virtual void OnAfterDeserialize()
    {
        Type = FindType(_t);
        Meta = MetaHelper.ReadMeta(Type is null ? null : MetaType, Meta, _v);
        _t = _v = "";
    }
}
