namespace Skirmish.Engine;

/// <summary>An animation that plays on a track, or waits there.</summary>
public sealed class TrackEntry(int track, Animation animation, bool loop)
{
    private float _mixTime;
    private float _mixed;

    public int Track => track;
    public Animation Animation => animation;

    public bool Loop { get; set; } = loop;

    /// <summary>In seconds since it began; runs on beyond the end when it loops.</summary>
    public float Time { get; set; }

    public float EndTime { get; set; } = animation.Duration;

    public float TimeScale { get; set; } = 1;

    /// <summary>Raised once, when it leaves its track in whatever way.</summary>
    public event Action<TrackEntry>? End;

    /// <summary>What follows on the track, and after how many seconds of this entry.</summary>
    internal TrackEntry? Next { get; set; }
    internal float Delay { get; set; }

    /// <summary>Where the skeleton shows it, and up to where its events were told.</summary>
    internal float AppliedTime { get; set; } = float.NaN;
    internal float ToldTime { get; set; } = -1;

    internal float PoseTime => Loop && EndTime > 0 ? Time % EndTime : Math.Min(Time, EndTime);

    /// <summary>What it comes out of, as long as the skeleton is on its way from that pose to this one.</summary>
    internal TrackEntry? Before { get; private set; }

    internal float Share => Before is null ? 1 : _mixed / _mixTime;

    internal bool Ended { get; private set; }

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

    internal void TellEnd()
    {
        Ended = true;
        End?.Invoke(this);
    }
}
