namespace Skirmish.Engine;

/// <summary>A sound in memory, as samples from -1 to 1. It may be written while it plays.</summary>
public sealed class SoundClip : EngineObject
{
    private readonly Task? _reading;

    /// <summary>Silent at first.</summary>
    /// <param name="frames">Samples of each channel.</param>
    /// <param name="rate">Samples of each channel a second.</param>
    public SoundClip(string name, int frames, int rate, int channels = 1) : this(name, new float[frames * channels], rate, channels) { }

    /// <param name="reading">Fills the samples, if they are not all there yet.</param>
    internal SoundClip(string name, float[] samples, int rate, int channels, Task? reading = null) =>
        (ObjectName, Heard, Rate, Channels, _reading) = (name, samples, rate, channels, reading);

    /// <summary>Those of all channels in turn. Whoever asks before they are read waits for them.</summary>
    public float[] Samples
    {
        get
        {
            if (_reading is { Status: TaskStatus.Created })
                _reading.RunSynchronously();
            _reading?.Wait();
            return Heard;
        }
    }

    /// <summary>The same for who plays them: each is there long before its turn.</summary>
    internal float[] Heard { get; }

    public int Rate { get; }
    public int Channels { get; }

    /// <summary>In seconds.</summary>
    public float Length => (float)Heard.Length / Channels / Rate;

    private protected override void Die() { }
}
