namespace Skirmish.Lobby;

/// <summary>Portraits or frames that the player has, some of them only for a while.</summary>
internal sealed class OwnedPictures
{
    // In server seconds; 0: for good.
    private readonly Dictionary<uint, long> _endTimes = [];

    /// <summary>Those that he may wear now.</summary>
    public List<uint> ValidIds => [.. _endTimes.Keys.Where(Has)];

    /// <summary>0 for good, and for what he does not have.</summary>
    public long EndOf(uint id) => _endTimes.GetValueOrDefault(id);

    public bool Has(uint id) =>
        _endTimes.TryGetValue(id, out var end) && (end == 0 || ServerClock.Instance.GetSvrTime() < end);

    public bool HasForGood(uint id) => _endTimes.GetValueOrDefault(id, -1) == 0;

    public uint? FirstForGood() =>
        _endTimes.Where(picture => picture.Value == 0).Select(picture => (uint?)picture.Key).FirstOrDefault();

    public void Add(uint id, long endTime) => _endTimes[id] = endTime;

    public void Add(IEnumerable<KeyValuePair<uint, long>> ids, bool bClear)
    {
        if (bClear)
            _endTimes.Clear();
        foreach (var (id, endTime) in ids)
            Add(id, endTime);
    }
}
