using System.Collections;

namespace Skirmish.Engine;

/// <summary>
/// A method that goes on over several frames: a plain iterator, stepped by the engine. However it ends, every iterator in
/// it is disposed, the innermost first, so that each <c>finally</c> runs.
/// </summary>
public sealed class Routine
{
    private static readonly List<Routine> Running = [];

    private readonly Component _owner;
    private readonly Stack<IEnumerator> _iterators = new();
    private bool _stepping;
    private bool _endOfFrame;
    private int _frame;
    private double _due;

    private Routine(Component owner, IEnumerator iterator)
    {
        _owner = owner;
        _iterators.Push(iterator);
    }

    public bool Done { get; private set; }

    internal static Routine Start(Component owner, IEnumerator iterator)
    {
        var routine = new Routine(owner, iterator);
        owner.Remember(routine);
        Running.Add(routine);
        routine.Step();
        return routine;
    }

    /// <summary>Steps all that are due; those that wait for the end of the frame only when it has come.</summary>
    internal static void StepAll(bool endOfFrame)
    {
        var count = Running.Count;
        for (var i = 0; i < count; i++)
        {
            if (Running[i].IsDue(endOfFrame))
                Running[i].Step();
        }
        Running.RemoveAll(static routine => routine.Done);
    }

    /// <summary>A step that is just running finishes first.</summary>
    public void Stop()
    {
        if (Done)
            return;
        Done = true;
        _owner.Forget(this);
        if (!_stepping)
            DisposeAll();
    }

    private bool IsDue(bool endOfFrame) =>
        !Done && !_stepping && _endOfFrame == endOfFrame && (endOfFrame || (_frame < Clock.Frame && _due <= Clock.Time));

    private void Step()
    {
        _stepping = true;
        try
        {
            while (!Done && Advance()) { }
        }
        catch (Exception e)
        {
            Guard.Report(e, _owner);
            Stop();
        }
        _stepping = false;
        if (Done)
            DisposeAll();
    }

    /// <summary>Runs to the next wait; true when there is more to do at once.</summary>
    private bool Advance()
    {
        if (!_iterators.Peek().MoveNext())
        {
            Leave();
            return !Done;
        }

        var wait = _iterators.Peek().Current;
        if (wait is IEnumerator inner)
        {
            _iterators.Push(inner);
            return true;
        }
        _endOfFrame = wait == Wait.EndOfFrame;
        _frame = Clock.Frame;
        _due = wait switch
        {
            null => 0,
            Wait time => Clock.Time + time.Length,
            _ => throw new InvalidOperationException($"A routine cannot wait for {wait}"),
        };
        return false;
    }

    private void Leave()
    {
        (_iterators.Pop() as IDisposable)?.Dispose();
        if (_iterators.Count == 0)
            Stop();
    }

    private void DisposeAll()
    {
        while (_iterators.TryPop(out var iterator))
        {
            if (iterator is IDisposable disposable)
                Guard.Run(disposable.Dispose, _owner);
        }
    }
}
