namespace Skirmish.Engine;

/// <summary>
/// An animation on a track, or in its queue. The object is reused after it has ended, but not before the next frame.
/// </summary>
public sealed class TrackEntry
{
    private float _mixTime;
    private float _mixElapsed;
    private int _endedIn;

    public int Track { get; private set; }
    public Animation Animation { get; private set; } = null!;

    public bool Loop { get; set; }

    /// <summary>Seconds since the start. Not reset when the animation loops.</summary>
    public float Time { get; set; }

    public float EndTime { get; set; }

    public float TimeScale { get; set; }

    /// <summary>Raised once, when the animation ends or is replaced.</summary>
    public event Action<TrackEntry>? End;

    /// <summary>The next animation in the queue.</summary>
    internal TrackEntry? Next { get; set; }

    /// <summary>Seconds from the start of the previous animation until this one starts.</summary>
    internal float Delay { get; set; }

    /// <summary>The time of the pose that was applied last.</summary>
    internal float AppliedTime { get; set; }

    /// <summary>Events up to this time were already raised.</summary>
    internal float LastEventTime { get; set; }

    internal float PoseTime => Loop && EndTime > 0 ? Time % EndTime : Math.Min(Time, EndTime);

    /// <summary>The previous animation during a transition.</summary>
    internal TrackEntry? Previous { get; private set; }

    internal float MixWeight => Previous is null ? 1 : _mixElapsed / _mixTime;

    internal bool Ended { get; private set; }

    /// <summary>True if the entry can be reused: it has ended in an earlier frame, so no handler still uses it.</summary>
    internal bool CanBeReused => Ended && _endedIn != Clock.Frame;

    internal void Begin(int track, Animation animation, bool loop, float delay)
    {
        (Track, Animation, Loop, Delay) = (track, animation, loop, delay);
        (Time, EndTime, TimeScale) = (0, animation.Duration, 1);
        (AppliedTime, LastEventTime) = (float.NaN, -1);
        (_mixTime, _mixElapsed, Previous, Next) = (0, 0, null, null);
        (Ended, End) = (false, null);
    }

    internal void StartMix(TrackEntry previous, float seconds)
    {
        if (seconds <= 0)
            return;
        (Previous, _mixTime) = (previous, seconds);
        previous.Previous = null;
    }

    internal void AdvanceMix(float seconds)
    {
        if (Previous is null)
            return;
        Previous.Time += seconds;
        _mixElapsed += seconds;
        if (_mixElapsed >= _mixTime)
            Previous = null;
    }

    /// <summary>Ends this entry and all that are queued after it.</summary>
    internal void MarkEnded()
    {
        for (var entry = this; entry != null; entry = entry.Next)
            (entry.Ended, entry._endedIn) = (true, Clock.Frame);
    }

    internal void RaiseEnd() => End?.Invoke(this);
}
