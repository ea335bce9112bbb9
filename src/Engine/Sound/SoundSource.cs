namespace Skirmish.Engine;

/// <summary>
/// Plays one sound at a time. The volume does not depend on the node's position. Stops when its node is deactivated.
/// </summary>
public sealed class SoundSource : Component
{
    /// <summary>The clip for <see cref="Play()"/>.</summary>
    [Optional] public SoundClip? Clip;
    public bool Loop;
    public bool PlayOnEnable;

    private SoundStream? _stream;

    /// <summary>1 is the original volume.</summary>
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

    /// <summary>Playback speed, which also changes the pitch. 1 is the original speed.</summary>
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

    /// <summary>Index of the next sample, over all channels.</summary>
    public int Position
    {
        get => _stream?.Position ?? 0;
        set => _stream?.Position = value;
    }

    /// <summary>Plays the clip from the start. Restarts it if it is already playing.</summary>
    public void Play() => Play(Clip, Loop);

    /// <summary>Plays a different clip once.</summary>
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
