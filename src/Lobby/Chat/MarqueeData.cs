namespace Skirmish.Lobby;

/// <summary>An announcement that scrolls across the top of the hall several times.</summary>
public sealed class MarqueeData(uint id)
{
    public uint ID => id;
    public string ShowContent { get; internal set; } = "";

    /// <summary>Seconds from one start to the next.</summary>
    public uint IntervalCD { get; internal set; }

    /// <summary>Number of remaining runs.</summary>
    public int ShowTimes { get; internal set; }

    /// <summary>Real time of the last start; null before the first.</summary>
    public double? PreShowTime { get; internal set; }

    internal bool IsDue => PreShowTime is not { } last || Clock.RealTime - last >= IntervalCD;
}
