namespace Skirmish.Engine;

/// <summary>Plays one sound at a time, equally loud wherever it is. It falls silent when its node is switched off.</summary>
public sealed class SoundSource : Component
{
    /// <summary>What <see cref="Play"/> plays.</summary>
    [Optional] public SoundClip? Clip;
    public bool Loop;
    public bool PlayOnEnable;

    private SoundStream? _stream;

    /// <summary>From 0; 1 is as loud as the sound was recorded.</summary>
    public float Volume
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            _stream?.Gain = value;
        }
    } = 1;

    /// <summary>How many times as fast, and as high, as recorded.</summary>
    public float Speed
    {
        get;
        set
        {
            field = value;
            _stream?.Speed = value;
        }
    } = 1;

    public bool IsPlaying => _stream is { Playing: true };

    /// <summary>The sample that is played next, counted over all channels.</summary>
    public int Position
    {
        get => _stream?.Position ?? 0;
        set => _stream?.Position = value;
    }

    /// <summary>From the beginning, also when it is playing already.</summary>
    public void Play() => Play(Clip, Loop);

    /// <summary>Plays another sound, once.</summary>
    public void PlayOnce(SoundClip? clip) => Play(clip, false);

    public void Stop() => _stream?.Stop();

    protected override void OnEnable()
    {
        if (PlayOnEnable)
            Play();
    }

    protected override void OnDisable() => Stop();

    protected override void OnDestroy()
    {
        _stream?.Dispose();
        _stream = null;
    }

    private void Play(SoundClip? clip, bool loop)
    {
        if (!clip || !IsOn)
            return;
        _stream ??= new() { Gain = Volume, Speed = Speed };
        _stream.Play(clip, loop);
    }
}
