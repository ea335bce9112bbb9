namespace Skirmish.Home;

/// <summary>So much at once, and so much more in each second after that.</summary>
internal sealed class Allowance(double most, double rate)
{
    private double _used;
    private double _lastTime = Clock.RealTime;

    /// <summary>Something may be done, and then costs what it costs.</summary>
    public bool IsLeft
    {
        get
        {
            var now = Clock.RealTime;
            _used = Math.Max(0, _used - rate * (now - _lastTime));
            _lastTime = now;
            return _used <= most - 1;
        }
    }

    public void Take(double cost) => _used += cost;

    /// <summary>Takes one; false when there is none.</summary>
    public bool TryTake()
    {
        var isLeft = IsLeft;
        if (isLeft)
            Take(1);
        return isLeft;
    }
}
