namespace Skirmish.Foundation;

/// <summary>Like <see cref="SerializableMeta"/>, with an array of parameters.</summary>
public class SerializableMetaArray : IRecordHooks
{
    [NotStored] public Type? Type;
    [NotStored] public Array? Meta;
    [Stored] private string _v = "";
    [Stored] private string _t = "";

    public virtual Type? TypeKey => null;

    public string TypeString => _t;

    public Type? MetaType => GetMetaType(Type);

    public virtual Type? GetMetaType(Type? type) => type;

    public void SetType(Type? t)
    {
        if (t == Type)
            return;

        Type = t;
        ResetMeta();
    }

    public virtual void ResetMeta() => Meta = Read(Meta is null ? "" : JsonRecord.Write(Meta));

    public void OnBeforeSerialize()
    {
        _t = Type?.Name ?? "";
        _v = Type is null || Meta is null ? "" : JsonRecord.Write(Meta);
    }

    public void OnAfterDeserialize()
    {
        Type = TypeFactory.GetTypeByName(_t);
        Meta = Read(_v);
        _t = _v = "";
    }

    private Array? Read(string text) =>
        Type is null || MetaType is not { } element
            ? null
            : (Array?)JsonRecord.Read(element.MakeArrayType(), text) ?? Array.CreateInstance(element, 0);
}
