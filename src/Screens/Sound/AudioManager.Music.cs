namespace Skirmish.Screens;

public sealed partial class AudioManager
{
    /// <summary>The volume in the template is the normal volume of the music.</summary>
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

    /// <summary>Plays music in a loop. Restarts it if it is already playing. Stops the music if the clip does not exist.</summary>
    public void SetBgm(string? clipName) => PlayBgm(clipName, loop: true);

    /// <summary>Plays music once.</summary>
    public void SetTmpBgm(string? clipName) => PlayBgm(clipName, loop: false);

    /// <summary>A higher speed also increases pitch and volume.</summary>
    public void SetBgmSpeed(float speed)
    {
        BgmSource.Speed = speed;
        AdjustBgmVolume();
    }

    private void PlayBgm(string? clipName, bool loop)
    {
        BgmSource.Stop();
        // Not cached, because music files are large and only one is played at a time.
        BgmSource.Clip = ResourceManager.Load<SoundClip>(clipName);
        BgmSource.Loop = loop;
        BgmSource.Play();
    }

    private void AdjustBgmVolume() => BgmSource.Volume = _defaultBgmVolume * BgmSource.Speed * BgmVolume;
}
