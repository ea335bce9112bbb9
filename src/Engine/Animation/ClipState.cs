namespace Skirmish.Engine;

/// <summary>The playback state of a clip.</summary>
public sealed class ClipState(Clip clip)
{
    public string Name => clip.Name;

    public float Length => clip.Length;

    /// <summary>True while the clip is playing.</summary>
    public bool Enabled { get; set; }

    /// <summary>Blend weight: 1 applies the clip completely, lower values blend it with the current state.</summary>
    public float Weight { get; set; } = 1;

    public float Time { get; set; }

    public float Speed { get; set; } = 1;

    internal Clip Clip => clip;

    /// <summary>The animated properties. Null before the clip is applied for the first time.</summary>
    internal Channel?[]? Channels { get; set; }

    /// <summary>Change of the weight per second, for cross-fades.</summary>
    internal float WeightSpeed { get; set; }

    /// <summary>Returns true if the clip has just ended.</summary>
    internal bool Advance(float seconds)
    {
        Time += seconds * Speed;
        Weight = Math.Clamp(Weight + seconds * WeightSpeed, 0, 1);
        if (Weight == 0)
            Enabled = false;

        var hasReachedEnd = Speed < 0 ? Time <= 0 : Time >= Length;
        if (!hasReachedEnd)
            return false;
        if (clip.Loop && Length > 0)
            Time -= MathF.Floor(Time / Length) * Length;
        else
            Time = Speed < 0 ? 0 : Length;
        return !clip.Loop;
    }
}
