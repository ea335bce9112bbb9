namespace Skirmish.Engine;

/// <summary>A sound in memory. Samples are from -1 to 1. It can be written while it is playing.</summary>
public sealed class SoundClip : EngineObject
{
    private readonly Task? _reading;

    /// <summary>Creates a silent clip.</summary>
    /// <param name="frames">Number of samples for each channel.</param>
    /// <param name="rate">Samples per second for each channel.</param>
    public SoundClip(string name, int frames, int rate, int channels = 1) : this(name, new float[frames * channels], rate, channels) { }

    /// <param name="reading">The task that decodes the samples. Null if they are complete.</param>
    internal SoundClip(string name, float[] samples, int rate, int channels, Task? reading = null) =>
        (ObjectName, AvailableSamples, Rate, Channels, _reading) = (name, samples, rate, channels, reading);

    /// <summary>Interleaved samples of all channels. Blocks until decoding is complete.</summary>
    public float[] Samples
    {
        get
        {
            if (_reading is { Status: TaskStatus.Created })
                _reading.RunSynchronously();
            _reading?.Wait();
            return AvailableSamples;
        }
    }

    /// <summary>The samples without waiting for the decoder. For playback, because decoding is faster than that.</summary>
    internal float[] AvailableSamples { get; }

    public int Rate { get; }
    public int Channels { get; }

    /// <summary>In seconds.</summary>
    public float Length => (float)AvailableSamples.Length / Channels / Rate;

    private protected override void FreeResources() { }
}
