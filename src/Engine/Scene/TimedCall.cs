namespace Skirmish.Engine;

/// <summary>A delayed call of a component's method.</summary>
internal sealed class TimedCall
{
    private static readonly PriorityQueue<TimedCall, (double Due, int Order)> Waiting = new();
    private static readonly List<TimedCall> Ready = [];
    private static int _lastOrder;

    private readonly Component _owner;
    private readonly float? _every;
    private double _due;
    private bool _ended;

    private TimedCall(Component owner, Action method, float after, float? every) =>
        (_owner, Method, _due, _every) = (owner, method, Clock.Time + after, every);

    public Action Method { get; }

    public static TimedCall Add(Component owner, Action method, float after, float? every)
    {
        var call = new TimedCall(owner, method, after, every);
        call.Enqueue();
        return call;
    }

    /// <summary>
    /// Runs the calls that are due, sorted by time. Each runs at most once. Calls that are added meanwhile run in the next frame at
    /// the earliest.
    /// </summary>
    public static void RunDue()
    {
        while (Waiting.TryPeek(out var next, out _) && next._due <= Clock.Time)
            Ready.Add(Waiting.Dequeue());
        foreach (var call in Ready)
            call.Run();
        Ready.Clear();
    }

    public void Cancel()
    {
        _ended = true;
        _owner.RemoveDelay(this);
    }

    private void Enqueue() => Waiting.Enqueue(this, (_due, _lastOrder++));

    private void Run()
    {
        if (_ended)
            return;
        if (_every is { } interval)
        {
            _due += interval;
            Enqueue();
        }
        else
            Cancel();
        Guard.Run(Method, _owner);
    }
}
