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
        for (uint slot = 1; slot <= RuneDataMgr.Instance.PlaceCount; slot++)
            if (!_used.ContainsKey(slot))
                return slot;
        return 0;
    }

    public RuneData? GetUsedRuneDataByPlace(uint slot) =>
        _used.TryGetValue(slot, out var rune) ? RuneDataMgr.Instance.GetRuneDataById(rune) : null;

    /// <param name="runeId">0 to empty the slot.</param>
    internal void UpdateUsedRune(uint slot, uint runeId)
    {
        // A rune can only be in one slot of a page.
        if (GetPlaceByUsedID(runeId) is not 0 and var before)
            _used.Remove(before);
        if (runeId == 0)
            _used.Remove(slot);
        else
            _used[slot] = runeId;
    }
}
