namespace Skirmish.Engine;

/// <summary>A sound in memory, as samples from -1 to 1. It may be written while it plays.</summary>
public sealed class SoundClip : EngineObject
{
    /// <summary>Silent at first.</summary>
    /// <param name="frames">Samples of each channel.</param>
    /// <param name="rate">Samples of each channel a second.</param>
    public SoundClip(string name, int frames, int rate, int channels = 1) : this(name, new float[frames * channels], rate, channels) { }

    internal SoundClip(string name, float[] samples, int rate, int channels) =>
        (ObjectName, Samples, Rate, Channels) = (name, samples, rate, channels);

    /// <summary>Those of all channels in turn.</summary>
    public float[] Samples { get; }

    public int Rate { get; }
    public int Channels { get; }

    /// <summary>In seconds.</summary>
    public float Length => (float)Samples.Length / Channels / Rate;

    private protected override void Die() { }
}
