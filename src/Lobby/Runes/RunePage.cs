namespace Skirmish.Lobby;

/// <summary>A set of charms that roles wear together.</summary>
/// <param name="num">Counted from 1.</param>
public sealed class RunePage(uint num, string name)
{
    public uint Num => num;

    public string Name { get => field != "" ? field : Texts.Get("Rune_Page_Def", num); internal set; } = name;

    /// <summary>The charms by their places, which are counted from 1.</summary>
    public IReadOnlyDictionary<uint, uint> UsedDic => _used;

    private readonly SortedDictionary<uint, uint> _used = [];

    /// <summary>0: it is not on this page.</summary>
    public uint GetPlaceByUsedID(uint runeId) => _used.FirstOrDefault(used => used.Value == runeId).Key;

    /// <summary>The first open place without a charm; 0 when there is none.</summary>
    public uint GetFreePlace()
    {
        for (uint place = 1; place <= RuneDataMgr.Instance.PlaceCount; place++)
            if (!_used.ContainsKey(place))
                return place;
        return 0;
    }

    public RuneData? GetUsedRuneDataByPlace(uint place) =>
        _used.TryGetValue(place, out var rune) ? RuneDataMgr.Instance.GetRuneDataById(rune) : null;

    /// <param name="runeId">0 empties the place.</param>
    internal void UpdateUsedRune(uint place, uint runeId)
    {
        // A charm that moves leaves its old place.
        if (GetPlaceByUsedID(runeId) is not 0 and var before)
            _used.Remove(before);
        if (runeId == 0)
            _used.Remove(place);
        else
            _used[place] = runeId;
    }
}
