/*
 * Checks playback, loading and recording of sound. Playback tests build a source with Source and
 * then watch IsPlaying and Position, while loading tests go through AssetStore, either with files
 * written to a ContentFolder or with packaged sounds. Playback and recording progress without the
 * tests running frames, so waiting is done by polling with a time limit.
 */
using System.Text;

namespace Skirmish.Engine.Tests;

public class SoundTests : SceneTest
{
    /// <summary>
    /// Wav writes this rate into its header as text, so its bytes must stay below 128: 8192 is 00
    /// 20 00 00, and the doubled byte rate 16384 is 00 40 00 00.
    /// </summary>
    private const int Rate = 8192;

    /// <summary>
    /// Only an upper limit: SpinUntil returns as soon as its condition holds, so a passing run
    /// doesn't take this long.
    /// </summary>
    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(60);

    [Fact]
    public void A_sound_plays_to_its_end_and_a_loop_until_it_is_stopped()
    {
        var once = Source(seconds: 0.05f);
        var loop = Source(seconds: 0.05f);
        loop.Loop = true;

        once.Play();
        loop.Play();

        Assert.True(once.IsPlaying);
        Assert.True(SpinWait.SpinUntil(() => !once.IsPlaying, Timeout));
        // Both clips have the same length, so by now the loop has passed its end at least about
        // once and must have started over.
        Assert.True(loop.IsPlaying);
        loop.Stop();
        Assert.False(loop.IsPlaying);
    }

    [Fact]
    public void Playing_again_starts_from_the_beginning()
    {
        var source = Source(seconds: 60);
        source.Play();
        // Positions count samples, so this is second 50 of 60. The long clip keeps the source from
        // ending by itself during the test.
        source.Position = 50 * Rate;
        Assert.True(source.Position >= 50 * Rate);

        source.Play();
        Assert.True(source.Position < 50 * Rate);
    }

    [Fact]
    public void Disabled_sources_stay_silent()
    {
        var source = Source(seconds: 60);
        source.Play();
        source.SceneNode.SetActive(false);
        Assert.False(source.IsPlaying);

        // Play on an inactive node is dropped, not postponed: activating the node afterwards
        // doesn't start the sound.
        source.Play();
        source.SceneNode.SetActive(true);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Wav_and_ogg_files_are_read_and_damaged_ones_are_rejected()
    {
        using var content = new ContentFolder();
        // Three kinds of damage: an Ogg signature without a valid page, a RIFF tag without a
        // header, and an empty file. Each must load as null instead of throwing.
        content.Write(("sounds/bad.ogg", "OggS and nothing more"), ("sounds/bad2.wav", "RIFF"), ("sounds/none.wav", ""));
        Assert.Null(AssetStore.Load<SoundClip>("bad"));
        Assert.Null(AssetStore.Load<SoundClip>("bad2"));
        Assert.Null(AssetStore.Load<SoundClip>("none"));
        Assert.NotEmpty(LoggedErrors.Take());

        content.Write(("sounds/two.wav", Wav(0, 16384, 8192, 0)));
        var clip = AssetStore.Load<SoundClip>("two")!;
        Assert.Equal((Rate, 1, 4f / Rate), (clip.Rate, clip.Channels, clip.Length));
        // 16-bit samples are divided by 32768, so 16384 becomes 0.5 and 8192 becomes 0.25.
        Assert.Equal([0, 0.5f, 0.25f, 0], clip.Samples);
    }

    [Fact]
    public void Packaged_music_is_read_completely()
    {
        var music = AssetStore.Load<SoundClip>("AbRes/Audio/Bgm/battle")!;
        Assert.InRange(music.Length, 60, 180);
        Assert.InRange(music.Samples.Max(), 0.2f, 0.65f);
    }

    [Fact]
    public void Only_missing_sounds_of_the_game_are_synthesized()
    {
        // The path decides: a missing sound below AbRes/Audio/Battle gets a generated clip, while
        // an unknown path elsewhere yields null.
        Assert.True(AssetStore.Load<SoundClip>("AbRes/Audio/Battle/nobody_made_this"));
        Assert.Null(AssetStore.Load<SoundClip>("nobody/made_this"));
    }

    [Fact]
    public void The_microphone_fills_its_clip_and_stops()
    {
        var clip = Microphone.Start(0.1f, Rate)!;
        Assert.True(Microphone.IsRecording);
        // The clip is full when the position equals its sample count. Recording must then end
        // without a call of End, which is made only afterwards.
        Assert.True(SpinWait.SpinUntil(() => Microphone.Position == clip.Samples.Length, Timeout));
        Assert.False(Microphone.IsRecording);
        Microphone.End();
    }

    /// <summary>Returned as text, which is possible because no byte is above 127.</summary>
    private static string Wav(params short[] samples)
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write("RIFF"u8);
        // The RIFF size leaves out its own 8-byte prefix: 4 bytes for WAVE, 24 for the format
        // chunk and 8 for the data header make 36, plus two per sample.
        writer.Write(36 + samples.Length * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(Rate);
        writer.Write(Rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(samples.Length * 2);
        foreach (var sample in samples)
            writer.Write(sample);
        // ASCII decoding replaces bytes above 127 with question marks, so samples passed in must
        // have both bytes below 128, as 16384 (00 40) does.
        return Encoding.ASCII.GetString(file.ToArray());
    }

    private static SoundSource Source(float seconds)
    {
        var source = new SceneNode("Sound").Add<SoundSource>();
        // The length is given in samples and truncated: 0.05 seconds become 409.
        source.Clip = new("", (int)(seconds * Rate), Rate);
        return source;
    }
}
