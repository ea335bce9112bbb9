namespace Skirmish.Lobby;

/// <summary>Portraits or picture frames that the player owns, some of them for a limited time.</summary>
internal sealed class OwnedPictures
{
    // End time in server time; 0 if permanent.
    private readonly Dictionary<uint, long> _endTimes = [];

    /// <summary>Pictures that have not expired.</summary>
    public List<uint> ValidIds => [.. _endTimes.Keys.Where(Has)];

    /// <summary>Returns 0 if the picture is permanent or not owned.</summary>
    public long GetEndTime(uint id) => _endTimes.GetValueOrDefault(id);

    public bool Has(uint id) =>
        _endTimes.TryGetValue(id, out var end) && (end == 0 || ServerClock.Instance.GetSvrTime() < end);

    public bool HasPermanent(uint id) => _endTimes.GetValueOrDefault(id, -1) == 0;

    public uint? FirstPermanent() =>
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
