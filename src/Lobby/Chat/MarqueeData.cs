namespace Skirmish.Lobby;

/// <summary>A line that runs across the top of the hall, again and again for a while.</summary>
public sealed class MarqueeData(uint id)
{
    public uint ID => id;
    public string ShowContent { get; internal set; } = "";

    /// <summary>Seconds from one time to the next.</summary>
    public uint IntervalCD { get; internal set; }

    /// <summary>Times that it still runs.</summary>
    public int ShowTimes { get; internal set; }

    /// <summary>Real time when it last began; null before the first time.</summary>
    public double? PreShowTime { get; internal set; }

    internal bool IsDue => PreShowTime is not { } last || Clock.RealTime - last >= IntervalCD;
}
