namespace Skirmish.Engine;

/// <summary>How far a player has come with one of its clips.</summary>
public sealed class ClipState(Clip clip)
{
    public string Name => clip.Name;

    public float Length => clip.Length;

    /// <summary>The clip takes part; at its end, or when the player is stopped, it no longer does.</summary>
    public bool Enabled { get; set; }

    /// <summary>How much the clip counts: 1 is all the way, less is a mixture with how things are without it.</summary>
    public float Weight { get; set; } = 1;

    public float Time { get; set; }

    public float Speed { get; set; } = 1;

    internal Clip Clip => clip;

    /// <summary>What each track changes; null before the clip is shown for the first time.</summary>
    internal Channel?[]? Channels { get; set; }

    /// <summary>How fast the weight grows, for a cross-fade.</summary>
    internal float Growth { get; set; }

    /// <summary>True when the clip has just come to its end.</summary>
    internal bool Advance(float seconds)
    {
        Time += seconds * Speed;
        Weight = Math.Clamp(Weight + seconds * Growth, 0, 1);
        if (Weight == 0)
            Enabled = false;

        var beyond = Speed < 0 ? Time <= 0 : Time >= Length;
        if (!beyond)
            return false;
        if (clip.Loop && Length > 0)
            Time -= MathF.Floor(Time / Length) * Length;
        else
            Time = Speed < 0 ? 0 : Length;
        return !clip.Loop;
    }
}
