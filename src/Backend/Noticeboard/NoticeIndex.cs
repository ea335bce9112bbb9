namespace Skirmish.Backend;

/// <summary>A sorted index of all notices, so that a page can be found without reading the whole board.</summary>
public sealed class NoticeIndex(GameServer server)
{
    private static readonly Comparer<Entry> InOrder = Comparer<Entry>.Create((a, b) => a.Id.CompareTo(b.Id));

    private sealed record Entry(ulong Id, string Owner, string Place);

    // Sorted by id, including notices that were deleted.
    private List<Entry> All => field ??=
    [
        .. server.Store.ReadAll<Pinned>().Select(saved => (saved.Id, saved.Record.State))
            .Select(saved => new Entry(saved.State.Id, saved.State.PlayerId, saved.Id)).Order(InOrder),
    ];

    /// <summary>Returns the record for a new notice. If the board is full, this is the record of the oldest one.</summary>
    internal Pinned Allocate(ulong id, string owner)
    {
        var place = $"{id % Board.Capacity}";
        All.RemoveRange(0, IndexOf(id < Board.Capacity ? 0 : id - Board.Capacity + 1));

        // If a transaction fails, its id is used again.
        All.RemoveRange(IndexOf(id), All.Count - IndexOf(id));
        All.Add(new(id, owner, place));
        return server.Store.Get<Pinned>(place);
    }

    internal Pinned? Find(ulong id) => IndexOf(id) is var at && at < All.Count && All[at].Id == id ? Read(All[at]) : null;

    /// <summary>Returns the notices that are older or newer than the given one, starting with the nearest.</summary>
    internal IEnumerable<Pinned> From(ulong id, bool newer, Func<string, bool> isWanted)
    {
        var step = newer ? 1 : -1;
        for (var at = newer ? IndexOf(id + 1) : IndexOf(id) - 1; at >= 0 && at < All.Count; at += step)
        {
            if (isWanted(All[at].Owner) && Read(All[at]) is { } pinned)
                yield return pinned;
        }
    }

    private Pinned? Read(Entry entry) =>
        server.Store.Find<Pinned>(entry.Place) is { } pinned && pinned.State.Id == entry.Id ? pinned : null;

    /// <summary>The index of the first notice with this or a higher id.</summary>
    private int IndexOf(ulong id) => All.BinarySearch(new(id, "", ""), InOrder) is var at && at < 0 ? ~at : at;
}
