namespace Skirmish.Home;

/// <summary>Whose notice hangs where, in order: nobody reads the whole board to find a page of it.</summary>
public sealed class Pins(HomeServer home)
{
    private static readonly Comparer<Pin> InOrder = Comparer<Pin>.Create((a, b) => a.Id.CompareTo(b.Id));

    private sealed record Pin(ulong Id, string Owner, string Place);

    // The oldest first, those among them that were taken down.
    private List<Pin> All => field ??=
    [
        .. home.Store.Look<Pinned>().Select(kept => new Pin(kept.Record.State.Id, kept.Record.State.PlayerId, kept.Id)).Order(InOrder),
    ];

    /// <summary>There are only so many places: the newest notice covers the oldest.</summary>
    internal Pinned Cover(ulong id, string owner)
    {
        var place = $"{id % Board.Places}";
        All.RemoveRange(0, IndexOf(id < Board.Places ? 0 : id - Board.Places + 1));

        // When something went wrong, the last number is given once more.
        All.RemoveRange(IndexOf(id), All.Count - IndexOf(id));
        All.Add(new(id, owner, place));
        return home.Store.Get<Pinned>(place);
    }

    internal Pinned? Find(ulong id) => IndexOf(id) is var at && at < All.Count && All[at].Id == id ? Read(All[at]) : null;

    /// <summary>Those that are older, or newer, than one; the nearest first.</summary>
    internal IEnumerable<Pinned> From(ulong id, bool newer, Func<string, bool> isWanted)
    {
        var step = newer ? 1 : -1;
        for (var at = newer ? IndexOf(id + 1) : IndexOf(id) - 1; at >= 0 && at < All.Count; at += step)
        {
            if (isWanted(All[at].Owner) && Read(All[at]) is { } pinned)
                yield return pinned;
        }
    }

    private Pinned? Read(Pin pin) => home.Store.Find<Pinned>(pin.Place) is { } pinned && pinned.State.Id == pin.Id ? pinned : null;

    /// <summary>Of the first one that is no older.</summary>
    private int IndexOf(ulong id) => All.BinarySearch(new(id, "", ""), InOrder) is var at && at < 0 ? ~at : at;
}
