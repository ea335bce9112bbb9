using System.Collections;
using System.Security.Cryptography;
using Google.Protobuf;
using Microsoft.Data.Sqlite;

namespace Skirmish.Home;

/// <summary>
/// What outlives the program: messages, each under its kind and an id. Whoever asks for one gets the living record and may change
/// it. <see cref="Commit"/> writes all that changed since the last time, at once; <see cref="Undo"/> makes it as it was then.
/// </summary>
public sealed class Store : IDisposable
{
    private const long Version = 2;

    // By kind: a dictionary of its entries by their ids.
    private readonly Dictionary<Type, IDictionary> _shelves = [];
    private readonly HashSet<Entry> _touched = [];
    private readonly SqliteConnection _file;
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
        private static readonly T Nothing = new();

        public Entry(string id, byte[] body) : base(typeof(T).Name, id)
        {
            Saved = body;
            Living = Parser.ParseFrom(body);
        }

        public T Living { get; private set; }
        public bool IsEmpty => Living.Equals(Nothing);
        public override IMessage Record => Living;
        public override void Reload() => Living = Parser.ParseFrom(Saved);
    }

    /// <param name="path">":memory:" forgets everything at the end.</param>
    /// <exception cref="SqliteException">Another program uses the file, or it can't be read.</exception>
    /// <exception cref="InvalidDataException">It is damaged, or a newer game has written it.</exception>
    public Store(string path)
    {
        _file = new($"{new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 1 }}");
        try
        {
            Open(path);
        }
        catch
        {
            _file.Dispose();
            throw;
        }
        _write = _file.CreateCommand();
        _write.CommandText = "INSERT OR REPLACE INTO record VALUES ($kind, $id, $body, $digest)";
        _write.Parameters.AddRange([new("$kind", ""), new("$id", ""), new("$body", Array.Empty<byte>()), new("$digest", 0L)]);
    }

    /// <summary>False when the last changes could not be written, because the disk is full or gone.</summary>
    public bool IsWritable { get; private set; } = true;

    /// <summary>Null when there is none that can be read; an empty one is none.</summary>
    public T? Find<T>(string id) where T : class, IMessage<T>, new() =>
        Shelf<T>().GetValueOrDefault(id) is { IsEmpty: false } entry ? Touch(entry) : null;

    /// <summary>A new one when there is none yet.</summary>
    /// <exception cref="InvalidDataException">There is one, but it is damaged.</exception>
    public T Get<T>(string id) where T : class, IMessage<T>, new()
    {
        var shelf = Shelf<T>();
        if (!shelf.TryGetValue(id, out var entry))
            shelf[id] = entry = new(id, []);
        return Touch(entry ?? throw new InvalidDataException($"The {typeof(T).Name} of {id} is damaged."));
    }

    /// <summary>The same for what nobody can come in without: a new one takes the place of one that is damaged.</summary>
    public T GetOrReplace<T>(string id) where T : class, IMessage<T>, new()
    {
        if (Shelf<T>().GetValueOrDefault(id) == null)
            Shelf<T>().Remove(id);
        return Get<T>(id);
    }

    public List<T> All<T>() where T : class, IMessage<T>, new() => [.. Full<T>().Select(Touch)];

    /// <summary>All of a kind with their ids, only to be looked at: what is changed there may be lost.</summary>
    public List<(string Id, T Record)> Look<T>() where T : class, IMessage<T>, new() =>
        [.. Full<T>().Select(entry => (entry.Id, entry.Living))];

    public void Commit()
    {
        var changes = _touched.Select(entry => (Entry: entry, Body: entry.Record.ToByteArray()))
            .Where(change => !change.Body.AsSpan().SequenceEqual(change.Entry.Saved)).ToList();
        if (changes.Count > 0)
            Write(changes);
        _touched.Clear();
    }

    public void Undo()
    {
        foreach (var entry in _touched)
        {
            entry.Reload();

            // Strangers can ask for as many as they like.
            if (entry.Saved.Length == 0)
                _shelves[entry.Record.GetType()].Remove(entry.Id);
        }
        _touched.Clear();
    }

    public void Dispose()
    {
        _write.Dispose();
        _file.Dispose();
    }

    private void Write(List<(Entry Entry, byte[] Body)> changes)
    {
        IsWritable = false;
        using var transaction = _file.BeginTransaction();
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

    private T Touch<T>(Entry<T> entry) where T : class, IMessage<T>, new()
    {
        _touched.Add(entry);
        return entry.Living;
    }

    private void Open(string path)
    {
        _file.Open();

        // The program may end at any moment without harm; when the machine does, the last moments may be lost.
        Run("PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
        if (Run("PRAGMA quick_check") is not "ok" and var problem)
            throw new InvalidDataException($"{path} is damaged: {problem}");
        var version = (long)Run("PRAGMA user_version")!;
        if (version > Version)
            throw new InvalidDataException($"{path} has version {version}; this game knows {Version}.");

        // Records of the first version have no digest until they change.
        var table = version == 1 ? "ALTER TABLE record ADD COLUMN digest INTEGER"
            : "CREATE TABLE IF NOT EXISTS record (kind TEXT, id TEXT, body BLOB, digest INTEGER, PRIMARY KEY (kind, id)) WITHOUT ROWID";
        Run($"BEGIN; {table}; PRAGMA user_version = {Version}; COMMIT");
        Run("DELETE FROM record WHERE length(body) = 0");
    }

    private IEnumerable<Entry<T>> Full<T>() where T : class, IMessage<T>, new() =>
        Shelf<T>().Values.OfType<Entry<T>>().Where(entry => !entry.IsEmpty);

    // A house has few people: all of a kind fit into memory.
    private Dictionary<string, Entry<T>?> Shelf<T>() where T : class, IMessage<T>, new()
    {
        if (_shelves.TryGetValue(typeof(T), out var known))
            return (Dictionary<string, Entry<T>?>)known;

        var shelf = new Dictionary<string, Entry<T>?>();
        using var read = _file.CreateCommand();
        read.CommandText = "SELECT id, body, digest FROM record WHERE kind = $kind";
        read.Parameters.AddWithValue("$kind", typeof(T).Name);
        using var rows = read.ExecuteReader();
        while (rows.Read())
        {
            var (id, digest) = (rows.GetString(0), rows.IsDBNull(2) ? (long?)null : rows.GetInt64(2));
            shelf[id] = Unpack<T>(id, rows.GetFieldValue<byte[]>(1), digest);
        }
        _shelves[typeof(T)] = shelf;
        return shelf;
    }

    /// <summary>Null for what cannot be read. It stays as it is, for whoever can mend it: nothing new takes its place.</summary>
    private static Entry<T>? Unpack<T>(string id, byte[] body, long? digest) where T : class, IMessage<T>, new()
    {
        try
        {
            // Most damage would only change what the record says.
            if (digest != null && digest != DigestOf(body))
                throw new InvalidDataException("Something else was written.");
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
        using var command = _file.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar();
    }
}
