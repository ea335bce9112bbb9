namespace Skirmish.Backend;

/// <summary>Is due once per interval.</summary>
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
