namespace Skirmish.Engine;

/// <summary>An animation that plays on a track, or waits there. From the frame after its end on it may become another one.</summary>
public sealed class TrackEntry
{
    private float _mixTime;
    private float _mixed;
    private int _endedIn;

    public int Track { get; private set; }
    public Animation Animation { get; private set; } = null!;

    public bool Loop { get; set; }

    /// <summary>In seconds since it began; runs on beyond the end when it loops.</summary>
    public float Time { get; set; }

    public float EndTime { get; set; }

    public float TimeScale { get; set; }

    /// <summary>Raised once, when it leaves its track in whatever way.</summary>
    public event Action<TrackEntry>? End;

    /// <summary>What follows on the track, and after how many seconds of this entry.</summary>
    internal TrackEntry? Next { get; set; }
    internal float Delay { get; set; }

    /// <summary>Where the skeleton shows it, and up to where its events were told.</summary>
    internal float AppliedTime { get; set; }
    internal float ToldTime { get; set; }

    internal float PoseTime => Loop && EndTime > 0 ? Time % EndTime : Math.Min(Time, EndTime);

    /// <summary>What it comes out of, as long as the skeleton is on its way from that pose to this one.</summary>
    internal TrackEntry? Before { get; private set; }

    internal float Share => Before is null ? 1 : _mixed / _mixTime;

    internal bool Ended { get; private set; }

    /// <summary>It has left its track, and those who heard of it are done with it.</summary>
    internal bool IsOver => Ended && _endedIn != Clock.Frame;

    internal void Begin(int track, Animation animation, bool loop, float delay)
    {
        (Track, Animation, Loop, Delay) = (track, animation, loop, delay);
        (Time, EndTime, TimeScale) = (0, animation.Duration, 1);
        (AppliedTime, ToldTime) = (float.NaN, -1);
        (_mixTime, _mixed, Before, Next) = (0, 0, null, null);
        (Ended, End) = (false, null);
    }

    internal void MixWith(TrackEntry before, float seconds)
    {
        if (seconds <= 0)
            return;
        (Before, _mixTime) = (before, seconds);
        before.Before = null;
    }

    internal void MixIn(float seconds)
    {
        if (Before is null)
            return;
        Before.Time += seconds;
        _mixed += seconds;
        if (_mixed >= _mixTime)
            Before = null;
    }

    /// <summary>With all that would have followed it.</summary>
    internal void Leave()
    {
        for (var entry = this; entry != null; entry = entry.Next)
            (entry.Ended, entry._endedIn) = (true, Clock.Frame);
    }

    internal void TellEnd() => End?.Invoke(this);
}
