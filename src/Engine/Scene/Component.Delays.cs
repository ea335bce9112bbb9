namespace Skirmish.Engine;

public abstract partial class Component
{
    private List<TimedCall>? _delays;

    /// <summary>
    /// Calls the method after a delay in scaled time, and then every <paramref name="every"/> seconds if that is not null. This
    /// also works while the component is disabled. Calls are canceled when the component is destroyed. Several calls of the same
    /// method can be pending.
    /// </summary>
    public void Delay(Action method, float after, float? every = null)
    {
        if (!IsBeingDestroyed)
            (_delays ??= []).Add(TimedCall.Add(this, method, after, every));
    }

    /// <summary>Cancels all pending calls of the method.</summary>
    public void CancelDelay(Action method)
    {
        for (var i = (_delays?.Count ?? 0) - 1; i >= 0; i--)
        {
            if (_delays![i].Method == method)
                _delays[i].Cancel();
        }
    }

    public void CancelDelays()
    {
        for (var i = (_delays?.Count ?? 0) - 1; i >= 0; i--)
            _delays![i].Cancel();
    }

    public bool IsDelayed(Action method) => _delays?.Exists(call => call.Method == method) ?? false;

    internal void RemoveDelay(TimedCall call) => _delays!.Remove(call);
}
