using System.Collections;

namespace Skirmish.Foundation;

/// <summary>Whoever started a routine: told when it is over, and what it threw.</summary>
public interface IRoutineOwner
{
    void OnRoutineDone(Routine routine);
    void OnRoutineFailed(Exception e);
}

/// <summary>
/// A method that goes on over several frames: a plain iterator, stepped by the owner of the frame. However it ends, every
/// iterator in it is disposed, the innermost first, so that each <c>finally</c> runs.
/// </summary>
public sealed class Routine
{
    private static readonly List<Routine> Running = [];

    private readonly IRoutineOwner _owner;
    private readonly Stack<IEnumerator> _iterators = new();
    private bool _stepping;
    private bool _endOfFrame;
    private int _frame;
    private double _due;

    public Routine(IRoutineOwner owner, IEnumerator iterator)
    {
        _owner = owner;
        _iterators.Push(iterator);
    }

    public bool Done { get; private set; }

    /// <summary>Runs the first step now and the others as its waits end.</summary>
    public void Start()
    {
        Running.Add(this);
        Step();
    }

    /// <summary>Steps all that are due; those that wait for the end of the frame only when it has come.</summary>
    public static void StepAll(bool endOfFrame)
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
        _owner.OnRoutineDone(this);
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
            _owner.OnRoutineFailed(e);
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
            try
            {
                (iterator as IDisposable)?.Dispose();
            }
            catch (Exception e)
            {
                _owner.OnRoutineFailed(e);
            }
        }
    }
}
