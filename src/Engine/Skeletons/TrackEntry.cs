namespace Skirmish.Engine;

/// <summary>An animation that plays on a track, or waits there.</summary>
public sealed class TrackEntry(int track, Animation animation, bool loop)
{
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

    internal bool Ended { get; private set; }

    internal void TellEnd()
    {
        Ended = true;
        End?.Invoke(this);
    }
}
