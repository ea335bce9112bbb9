namespace Skirmish.Content;

/// <summary>
/// The records of one class by id, one file each, in the folder that the class's <see cref="ResourceAttribute"/> names.
/// Read on first use and shared from then on: nobody may change them.
/// </summary>
[AutoCreateSingleton]
public sealed class ResMetaManager<T> : Singleton<ResMetaManager<T>> where T : class
{
    private readonly Dictionary<uint, T?> _records = [];
    private readonly ResourceAttribute _folder = typeof(T).GetFirstAttr<ResourceAttribute>(inherit: true)
        ?? throw new InvalidOperationException($"{typeof(T).Name} names no folder for its records.");

    public override void Initialize() => ResUtility.ResUpdateCallback += Reload;

    public override void Uninitialize() => ResUtility.ResUpdateCallback -= Reload;

    public void Reload() => _records.Clear();

    /// <summary>Null when there is no such record; that is remembered too.</summary>
    public T? GetRes(uint id)
    {
        if (!_records.TryGetValue(id, out var record))
            _records[id] = record = LoadAs<T>(id.ToString());
        return record;
    }

    /// <summary>For tools, which have records that no program reads yet.</summary>
    public void Put(uint id, T record) => _records[id] = record;

    /// <summary>A file of this folder that holds something else than the others. Not kept.</summary>
    public TRecord? LoadAs<TRecord>(string name) where TRecord : class =>
        ResUtility.LoadText($"{_folder.ResFolderName}/{name}", _folder.StoregeType, JsonRecord.Read<TRecord>);
}
