namespace Skirmish.Backend;

/// <summary>A timer that is due once per interval.</summary>
internal struct Interval(long seconds)
{
    private long _last;

    public bool IsDue(long now)
    {
        var isDue = now / seconds != _last;
        _last = now / seconds;
        return isDue;
    }
}
