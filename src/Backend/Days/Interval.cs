namespace Skirmish.Backend;

/// <summary>A timer that is due once per interval.</summary>
internal struct Interval(long seconds)
{
    private long _lastIndex;

    public bool IsDue(long now)
    {
        var isDue = now / seconds != _lastIndex;
        _lastIndex = now / seconds;
        return isDue;
    }
}
