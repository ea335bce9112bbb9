namespace Skirmish.Screens;

public sealed partial class AudioManager
{
    /// <summary>As loud as the template has it is the music's normal volume.</summary>
    public SoundSource BgmSource;

    private float _defaultBgmVolume;

    public bool BgmEnable
    {
        get => BgmSource.SceneNode.ActiveSelf;
        set
        {
            BgmSource.SceneNode.SetActive(value);
            if (value && BgmSource is { IsPlaying: false, Loop: true })
                BgmSource.Play();
        }
    }

    public float BgmVolume
    {
        get;
        set
        {
            field = value;
            AdjustBgmVolume();
        }
    } = 1;

    /// <summary>Over and over, from the beginning even if it is playing already. Without such a clip there is no music.</summary>
    public void SetBgm(string? clipName) => PlayBgm(clipName, loop: true);

    /// <summary>The same, but once.</summary>
    public void SetTmpBgm(string? clipName) => PlayBgm(clipName, loop: false);

    /// <summary>Faster music is higher and louder.</summary>
    public void SetBgmSpeed(float speed)
    {
        BgmSource.Speed = speed;
        AdjustBgmVolume();
    }

    private void PlayBgm(string? clipName, bool loop)
    {
        BgmSource.Stop();
        // Music is large, and only one piece plays: those before it are not kept.
        BgmSource.Clip = ResourceManager.Load<SoundClip>(clipName);
        BgmSource.Loop = loop;
        BgmSource.Play();
    }

    private void AdjustBgmVolume() => BgmSource.Volume = _defaultBgmVolume * BgmSource.Speed * BgmVolume;
}
