using System.Collections;

namespace Skirmish.Foundation;

/// <summary>Notified when a routine has finished or thrown an exception.</summary>
public interface IRoutineOwner
{
    void OnRoutineDone(Routine routine);
    void OnRoutineFailed(Exception e);
}

/// <summary>
/// A coroutine: an iterator that runs over several frames. All nested iterators are disposed at the end, the innermost first, so
/// that every <c>finally</c> block runs.
/// </summary>
public sealed class Routine
{
    private static readonly List<Routine> Running = [];

    private readonly IRoutineOwner _owner;
    private readonly Stack<IEnumerator> _iterators = new();
    private bool _stepping;
    private bool _endOfFrame;
    private int _frame;
    private double _resumeTime;

    public Routine(IRoutineOwner owner, IEnumerator iterator)
    {
        _owner = owner;
        _iterators.Push(iterator);
    }

    public bool Done { get; private set; }

    /// <summary>Runs the first step immediately, and the others as the waits end.</summary>
    public void Start()
    {
        Running.Add(this);
        Step();
    }

    /// <summary>Called twice per frame: runs the routines that wait for the end of the frame, or all others that are due.</summary>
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

    /// <summary>Disposes the iterators. If the routine stops itself, this happens at the end of its current step.</summary>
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
        !Done && !_stepping && _endOfFrame == endOfFrame && (endOfFrame || (_frame < Clock.Frame && _resumeTime <= Clock.Time));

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

    /// <summary>Runs up to the next wait. Returns true if the routine can continue immediately.</summary>
    private bool Advance()
    {
        if (!_iterators.Peek().MoveNext())
        {
            EndIterator();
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
        _resumeTime = wait switch
        {
            null => 0,
            Wait time => Clock.Time + time.Length,
            _ => throw new InvalidOperationException($"A routine cannot wait for {wait}"),
        };
        return false;
    }

    private void EndIterator()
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
