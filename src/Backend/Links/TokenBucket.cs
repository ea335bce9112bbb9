namespace Skirmish.Backend;

/// <summary>A rate limit that allows short bursts: <paramref name="rate"/> tokens a second, at most <paramref name="capacity"/>.</summary>
internal sealed class TokenBucket(double capacity, double rate)
{
    private double _used;
    private double _lastTime = Clock.RealTime;

    /// <summary>True if at least one token is left.</summary>
    public bool HasToken
    {
        get
        {
            var now = Clock.RealTime;
            _used = Math.Max(0, _used - rate * (now - _lastTime));
            _lastTime = now;
            return _used <= capacity - 1;
        }
    }

    /// <summary>Takes tokens even if fewer are left. The bucket then stays empty for longer.</summary>
    public void Take(double cost) => _used += cost;

    /// <summary>Takes one token. Returns false if none is left.</summary>
    public bool TryTake()
    {
        var hasToken = HasToken;
        if (hasToken)
            Take(1);
        return hasToken;
    }
}
