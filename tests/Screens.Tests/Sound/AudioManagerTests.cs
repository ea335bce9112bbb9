namespace Skirmish.Screens.Tests;

public sealed class AudioManagerTests : SceneTest
{
    private const string Shot = "AbRes/Audio/Battle/rifle";
    private const string Jet = "AbRes/Audio/Battle/jet";

    private readonly AudioManager _audio = AudioManager.Instance;

    public AudioManagerTests() => (_audio.SourceFadeDistance, _audio.MaxSourceDistance) = (20, 30);

    [Fact]
    public void Only_playing_sounds_have_a_handle()
    {
        Assert.Equal(1u, _audio.PlaySound(Shot));
        Assert.Equal(0u, _audio.PlaySound(""));
        Assert.Equal(0u, _audio.PlaySound("no/such_sound"));
        Assert.Equal(0u, _audio.PlaySound("without_folder"));
        Assert.Equal(0u, _audio.PlaySound(Shot, new Vector3(30.1f, 0, 0)));
        Assert.Equal(2u, _audio.PlaySound(Shot, new Vector3(30, 0, 0)));
        Assert.Equal(3u, _audio.PlayLoopSound(Jet, new Vector3(1000, 0, 0)));

        _audio.AudioEnable = false;
        Assert.Equal(0u, _audio.PlaySound(Shot));
        Assert.Equal(4u, _audio.PlayLoopSound(Jet));
        _audio.AudioEnable = true;
        Assert.Equal(0, Playing);
    }

    [Fact]
    public void At_most_sixty_four_sounds_play_at_once()
    {
        var handles = Enumerable.Range(0, AudioManager.MaxSoundCount).Select(_ => _audio.PlayLoopSound(Jet)).ToArray();
        Assert.DoesNotContain(0u, handles);
        Assert.Equal(0u, _audio.PlaySound(Shot));

        _audio.StopSound(handles[5]);
        _audio.StopSound(handles[5]);
        Assert.NotEqual(0u, _audio.PlaySound(Shot));

        // The sound has ended, and its source is free again.
        Frames(30);
        Assert.Equal(AudioManager.MaxSoundCount - 1, Playing);
        Assert.NotEqual(0u, _audio.PlaySound(Shot));

        _audio.StopAllSound();
        Assert.Equal(0, Playing);
    }

    [Fact]
    public void A_new_sound_does_not_interrupt_a_fading_one()
    {
        var handle = 0u;
        var stopped = Start(() => handle = _audio.PlayLoopSound(Jet));
        _audio.StopSound(handle);
        Assert.NotSame(stopped, Start(() => _audio.PlayLoopSound(Jet)));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(20, 1)]
    [InlineData(25, 0.5f)]
    [InlineData(30, 0)]
    public void The_volume_decreases_with_the_distance(float distance, float volume)
    {
        var source = Start(() => _audio.PlayLoopSound(Jet, new Vector3(distance, 0, 50)));
        Assert.Equal(volume, source.Volume, 4);
    }

    [Fact]
    public void A_looping_sound_follows_its_node_and_stays_after_its_destruction()
    {
        var node = new SceneNode("Engine");
        var source = Start(() => _audio.PlayLoopSound(Jet, node));
        node.Position = new(25, 0, 0);
        Frames(1);
        Assert.Equal(0.5f, source.Volume, 4);

        EngineObject.DestroyNow(node);
        Frames(1);
        Assert.Equal(0.5f, source.Volume, 4);

        new SceneNode("Ears") { LocalPosition = new(25, 0, 0) }.Add<AudioListenerCtrl>();
        Frames(2);
        Assert.Equal(1, source.Volume, 4);
    }

    [Fact]
    public void A_sound_keeps_its_initial_volume()
    {
        _audio.SoundVolume = 0.2f;
        var source = Start(() => _audio.PlayLoopSound(Jet, 0.5f));
        _audio.SoundVolume = 1;
        Frames(1);
        Assert.Equal(0.1f, source.Volume, 4);
    }

    [Fact]
    public void Only_looping_music_restarts_when_it_is_enabled_again()
    {
        _audio.SetBgm("AbRes/Audio/Bgm/battle");
        _audio.BgmEnable = false;
        Assert.False(_audio.BgmSource.IsPlaying);
        _audio.BgmEnable = true;
        Assert.True(_audio.BgmSource.IsPlaying);

        _audio.SetTmpBgm("AbRes/Audio/Music/win");
        _audio.BgmEnable = false;
        _audio.BgmEnable = true;
        Assert.False(_audio.BgmSource.IsPlaying);

        _audio.SetBgm("AbRes/Audio/Bgm/battle");
        _audio.SetBgm("no/such_music");
        Assert.False(_audio.BgmSource.IsPlaying);
    }

    [Fact]
    public void Faster_music_is_louder()
    {
        var normal = _audio.BgmSource.Volume;
        _audio.BgmVolume = 0.5f;
        _audio.SetBgmSpeed(1.2f);
        Assert.Equal(normal * 0.6f, _audio.BgmSource.Volume, 4);
    }

    private int Playing => _audio.AudioNode.Children.Count(node => node.Get<SoundSource>()!.IsPlaying);

    /// <summary>Returns the source of the sound that was just started.</summary>
    private SoundSource Start(Func<uint> play)
    {
        Assert.NotEqual(0u, play());
        return _audio.AudioNode.Children.Select(node => node.Get<SoundSource>()!).Single(source => source.IsPlaying);
    }
}
