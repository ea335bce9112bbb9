namespace Skirmish.Backend;

/// <summary>A sorted index of all notices, so that a page can be found without reading the whole board.</summary>
public sealed class NoticeIndex(GameServer server)
{
    private static readonly Comparer<Entry> ById = Comparer<Entry>.Create((a, b) => a.Id.CompareTo(b.Id));

    private sealed record Entry(ulong Id, string Owner, string RecordId);

    // Sorted by id, including notices that were deleted.
    private List<Entry> All => field ??=
    [
        .. server.Store.ReadAll<Pinned>().Select(saved => (saved.Id, saved.Record.State))
            .Select(saved => new Entry(saved.State.Id, saved.State.PlayerId, saved.Id)).Order(ById),
    ];

    /// <summary>Returns the record for a new notice. If the board is full, this is the record of the oldest one.</summary>
    internal Pinned Allocate(ulong id, string owner)
    {
        var recordId = $"{id % Board.Capacity}";
        All.RemoveRange(0, IndexOf(id < Board.Capacity ? 0 : id - Board.Capacity + 1));

        // If a transaction fails, its id is used again.
        All.RemoveRange(IndexOf(id), All.Count - IndexOf(id));
        All.Add(new(id, owner, recordId));
        return server.Store.Get<Pinned>(recordId);
    }

    internal Pinned? Find(ulong id) => IndexOf(id) is var index && index < All.Count && All[index].Id == id ? Read(All[index]) : null;

    /// <summary>Returns the notices that are older or newer than the given one, starting with the nearest.</summary>
    internal IEnumerable<Pinned> From(ulong id, bool newer, Func<string, bool> isIncluded)
    {
        var step = newer ? 1 : -1;
        for (var index = newer ? IndexOf(id + 1) : IndexOf(id) - 1; index >= 0 && index < All.Count; index += step)
        {
            if (isIncluded(All[index].Owner) && Read(All[index]) is { } pinned)
                yield return pinned;
        }
    }

    private Pinned? Read(Entry entry) =>
        server.Store.Find<Pinned>(entry.RecordId) is { } pinned && pinned.State.Id == entry.Id ? pinned : null;

    /// <summary>The index of the first notice with this or a higher id.</summary>
    private int IndexOf(ulong id) => All.BinarySearch(new(id, "", ""), ById) is var index && index < 0 ? ~index : index;
}
