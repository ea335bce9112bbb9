namespace Skirmish.Engine;

public abstract partial class Component
{
    private List<TimedCall>? _delays;

    /// <summary>
    /// Calls the method after so many seconds of scaled time, and then again and again if <paramref name="every"/> is given.
    /// The call comes even while the component is off, and ends with the component. Each <c>Delay</c> adds a call.
    /// </summary>
    public void Delay(Action method, float after, float? every = null)
    {
        if (!Dying)
            (_delays ??= []).Add(TimedCall.Add(this, method, after, every));
    }

    /// <summary>Takes back every outstanding call of the method.</summary>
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

    internal void Forget(TimedCall call) => _delays!.Remove(call);
}
