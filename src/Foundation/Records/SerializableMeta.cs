namespace Skirmish.Foundation;

/// <summary>
/// A place in a record that holds one of many kinds: the class chosen and its parameters. Stored as the kind's short name
/// and the parameters' JSON text.
/// </summary>
public class SerializableMeta : IRecordHooks
{
    [NotStored] public Type? Type;
    [NotStored] public object? Meta;
    [Stored] private string _v = "";
    [Stored] private string _t = "";

    /// <summary>A place without a kind is no mistake.</summary>
    public virtual bool MayBeEmpty => false;

    /// <summary>The base class of the kinds that may stand here.</summary>
    public virtual Type? TypeKey => null;

    public string TypeString => _t;

    public Type? MetaType => GetMetaType(Type);

    /// <summary>The class of a kind's parameters; null for a kind without any.</summary>
    public virtual Type? GetMetaType(Type? type) => type;

    /// <summary>The class that records call by this name.</summary>
    public virtual Type? FindKind(string name) => TypeFactory.GetTypeByName(name);

    /// <summary>What records call this class.</summary>
    protected virtual string NameOf(Type kind) => kind.Name;

    public virtual void SetType(Type? t)
    {
        if (t == Type)
            return;

        Type = t;
        ResetMeta();
    }

    /// <summary>Makes the parameters fit the kind and keeps those of the same name.</summary>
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
        Type = FindKind(_t);
        Meta = MetaHelper.ReadMeta(Type is null ? null : MetaType, Meta, _v);
        _t = _v = "";
    }
}
