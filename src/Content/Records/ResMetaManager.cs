namespace Skirmish.Content;

/// <summary>
/// The records of one class by ID. Each is a file in the folder that the class's <see cref="ResourceAttribute"/> names. They are
/// read on first use, and then shared, so they must not be modified.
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

    /// <summary>Returns null if there is no such record.</summary>
    public T? GetRes(uint id)
    {
        if (!_records.TryGetValue(id, out var record))
            _records[id] = record = LoadAs<T>(id.ToString());
        return record;
    }

    /// <summary>Adds a record that is not in the package. Used by tools.</summary>
    public void Put(uint id, T record) => _records[id] = record;

    /// <summary>Reads a file in this folder that contains another type of record. Not cached.</summary>
    public TRecord? LoadAs<TRecord>(string name) where TRecord : class =>
        ResUtility.LoadText($"{_folder.ResFolderName}/{name}", _folder.StoregeType, JsonRecord.Read<TRecord>);
}
