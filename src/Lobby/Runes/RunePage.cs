namespace Skirmish.Lobby;

/// <summary>A set of runes that roles use.</summary>
/// <param name="num">Counted from 1.</param>
public sealed class RunePage(uint num, string name)
{
    public uint Num => num;

    public string Name { get => field != "" ? field : Texts.Get("Rune_Page_Def", num); internal set; } = name;

    /// <summary>The runes by slot. Slots are counted from 1.</summary>
    public IReadOnlyDictionary<uint, uint> UsedDic => _used;

    private readonly SortedDictionary<uint, uint> _used = [];

    /// <summary>Returns 0 if the rune is not on this page.</summary>
    public uint GetPlaceByUsedID(uint runeId) => _used.FirstOrDefault(used => used.Value == runeId).Key;

    /// <summary>The first unlocked slot without a rune; 0 if there is none.</summary>
    public uint GetFreePlace()
    {
        for (uint place = 1; place <= RuneDataMgr.Instance.PlaceCount; place++)
            if (!_used.ContainsKey(place))
                return place;
        return 0;
    }

    public RuneData? GetUsedRuneDataByPlace(uint place) =>
        _used.TryGetValue(place, out var rune) ? RuneDataMgr.Instance.GetRuneDataById(rune) : null;

    /// <param name="runeId">0 to empty the slot.</param>
    internal void UpdateUsedRune(uint place, uint runeId)
    {
        // A rune can only be in one slot of a page.
        if (GetPlaceByUsedID(runeId) is not 0 and var before)
            _used.Remove(before);
        if (runeId == 0)
            _used.Remove(place);
        else
            _used[place] = runeId;
    }
}
