using System.Collections;
using System.Security.Cryptography;
using Google.Protobuf;
using Microsoft.Data.Sqlite;

namespace Skirmish.Backend;

/// <summary>
/// The server's database: protobuf messages, each stored by type and id. Callers get the cached record itself and may change it. <see
/// cref="Commit"/> saves all changes in one transaction, <see cref="Rollback"/> reverts them.
/// </summary>
public sealed class Store : IDisposable
{
    private const long Version = 2;

    // By type: a dictionary of the entries by id.
    private readonly Dictionary<Type, IDictionary> _tables = [];
    // Entries that callers may have changed since the last commit.
    private readonly HashSet<Entry> _used = [];
    private readonly SqliteConnection _database;
    private readonly SqliteCommand _write;

    private abstract class Entry(string kind, string id)
    {
        public string Kind => kind;
        public string Id => id;
        public byte[] Saved { get; set; } = [];
        public abstract IMessage Record { get; }
        public abstract void Reload();
    }

    private sealed class Entry<T> : Entry where T : class, IMessage<T>, new()
    {
        private static readonly MessageParser<T> Parser = new(() => new());
        private static readonly T Empty = new();

        public Entry(string id, byte[] body) : base(typeof(T).Name, id)
        {
            Saved = body;
            Value = Parser.ParseFrom(body);
        }

        public T Value { get; private set; }
        public bool IsEmpty => Value.Equals(Empty);
        public override IMessage Record => Value;
        public override void Reload() => Value = Parser.ParseFrom(Saved);
    }

    /// <param name="path">":memory:" for a temporary database.</param>
    /// <exception cref="SqliteException">The file is in use by another program, or cannot be read.</exception>
    /// <exception cref="InvalidDataException">The file is damaged, or was written by a newer version.</exception>
    public Store(string path)
    {
        _database = new($"{new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 1 }}");
        try
        {
            Open(path);
        }
        catch
        {
            _database.Dispose();
            throw;
        }
        _write = _database.CreateCommand();
        _write.CommandText = "INSERT OR REPLACE INTO record VALUES ($kind, $id, $body, $digest)";
        _write.Parameters.AddRange([new("$kind", ""), new("$id", ""), new("$body", Array.Empty<byte>()), new("$digest", 0L)]);
    }

    /// <summary>False if the last commit failed, because the disk is full or missing.</summary>
    public bool IsWritable { get; private set; } = true;

    /// <summary>Returns null if the record does not exist, is empty or is damaged.</summary>
    public T? Find<T>(string id) where T : class, IMessage<T>, new() =>
        TableOf<T>().GetValueOrDefault(id) is { IsEmpty: false } entry ? MarkUsed(entry) : null;

    /// <summary>Creates the record if it does not exist.</summary>
    /// <exception cref="InvalidDataException">The record is damaged.</exception>
    public T Get<T>(string id) where T : class, IMessage<T>, new()
    {
        var table = TableOf<T>();
        if (!table.TryGetValue(id, out var entry))
            table[id] = entry = new(id, []);
        return MarkUsed(entry ?? throw new InvalidDataException($"The {typeof(T).Name} of {id} is damaged."));
    }

    /// <summary>Same as <see cref="Get{T}"/>, but replaces a damaged record. For data that every login requires.</summary>
    public T GetOrReplace<T>(string id) where T : class, IMessage<T>, new()
    {
        if (TableOf<T>().GetValueOrDefault(id) == null)
            TableOf<T>().Remove(id);
        return Get<T>(id);
    }

    public List<T> All<T>() where T : class, IMessage<T>, new() => [.. NonEmpty<T>().Select(MarkUsed)];

    /// <summary>Returns all records of a type with their ids. They are read-only: changes may be lost.</summary>
    public List<(string Id, T Record)> ReadAll<T>() where T : class, IMessage<T>, new() =>
        [.. NonEmpty<T>().Select(entry => (entry.Id, entry.Value))];

    public void Commit()
    {
        var changes = _used.Select(entry => (Entry: entry, Body: entry.Record.ToByteArray()))
            .Where(change => !change.Body.AsSpan().SequenceEqual(change.Entry.Saved)).ToList();
        if (changes.Count > 0)
            Write(changes);
        _used.Clear();
    }

    public void Rollback()
    {
        foreach (var entry in _used)
        {
            entry.Reload();

            // Clients can ask for any number of ids, so empty records must not stay in memory.
            if (entry.Saved.Length == 0)
                _tables[entry.Record.GetType()].Remove(entry.Id);
        }
        _used.Clear();
    }

    public void Dispose()
    {
        _write.Dispose();
        _database.Dispose();
    }

    private void Write(List<(Entry Entry, byte[] Body)> changes)
    {
        IsWritable = false;
        using var transaction = _database.BeginTransaction();
        _write.Transaction = transaction;
        foreach (var (entry, body) in changes)
        {
            object[] row = [entry.Kind, entry.Id, body, DigestOf(body)];
            for (var i = 0; i < row.Length; i++)
                _write.Parameters[i].Value = row[i];
            _write.ExecuteNonQuery();
        }
        transaction.Commit();
        IsWritable = true;
        foreach (var (entry, body) in changes)
            entry.Saved = body;
    }

    private T MarkUsed<T>(Entry<T> entry) where T : class, IMessage<T>, new()
    {
        _used.Add(entry);
        return entry.Value;
    }

    private void Open(string path)
    {
        _database.Open();

        // A crash of the program loses nothing. A power failure may lose the last transactions.
        Run("PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
        if (Run("PRAGMA quick_check") is not "ok" and var problem)
            throw new InvalidDataException($"{path} is damaged: {problem}");
        var version = (long)Run("PRAGMA user_version")!;
        if (version > Version)
            throw new InvalidDataException($"{path} has version {version}; this game knows {Version}.");

        // Records of version 1 get a digest when they are saved again.
        var table = version == 1 ? "ALTER TABLE record ADD COLUMN digest INTEGER"
            : "CREATE TABLE IF NOT EXISTS record (kind TEXT, id TEXT, body BLOB, digest INTEGER, PRIMARY KEY (kind, id)) WITHOUT ROWID";
        Run($"BEGIN; {table}; PRAGMA user_version = {Version}; COMMIT");
        Run("DELETE FROM record WHERE length(body) = 0");
    }

    private IEnumerable<Entry<T>> NonEmpty<T>() where T : class, IMessage<T>, new() =>
        TableOf<T>().Values.OfType<Entry<T>>().Where(entry => !entry.IsEmpty);

    // A server has few players, so all records of a type fit into memory.
    private Dictionary<string, Entry<T>?> TableOf<T>() where T : class, IMessage<T>, new()
    {
        if (_tables.TryGetValue(typeof(T), out var cached))
            return (Dictionary<string, Entry<T>?>)cached;

        var table = new Dictionary<string, Entry<T>?>();
        using var command = _database.CreateCommand();
        command.CommandText = "SELECT id, body, digest FROM record WHERE kind = $kind";
        command.Parameters.AddWithValue("$kind", typeof(T).Name);
        using var rows = command.ExecuteReader();
        while (rows.Read())
        {
            var (id, digest) = (rows.GetString(0), rows.IsDBNull(2) ? (long?)null : rows.GetInt64(2));
            table[id] = Unpack<T>(id, rows.GetFieldValue<byte[]>(1), digest);
        }
        _tables[typeof(T)] = table;
        return table;
    }

    /// <summary>Returns null if the record is damaged. It stays in the file, so that it can be repaired.</summary>
    private static Entry<T>? Unpack<T>(string id, byte[] body, long? digest) where T : class, IMessage<T>, new()
    {
        try
        {
            // Most damage would not prevent parsing, but change values.
            if (digest != null && digest != DigestOf(body))
                throw new InvalidDataException("The digest does not match.");
            return new(id, body);
        }
        catch (Exception e) when (e is InvalidProtocolBufferException or InvalidDataException)
        {
            Log.Exception(e, $"The {typeof(T).Name} of {id} is damaged");
            return null;
        }
    }

    private static long DigestOf(byte[] body) => BitConverter.ToInt64(SHA256.HashData(body));

    private object? Run(string sql)
    {
        using var command = _database.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar();
    }
}
