namespace Skirmish.Screens.Tests;

public sealed class VoiceTests : ScreenTest
{
    private static readonly VoiceConfig Config = new();

    [Fact]
    public void Quiet_voices_are_amplified_gradually()
    {
        var gain = new VoiceGain(Config);
        var start = gain.Current;
        Assert.Equal(MathF.Sqrt(6), start, 0.001);

        gain.Apply(Tone(0.05f));
        Assert.Equal(start * Config.VoiceIncScale, gain.Current, 0.001);
        gain.Apply(Tone(0.05f));
        var loud = gain.Current;

        for (var i = 0; i < Config.ReduceDelayFrame; i++)
            gain.Apply(Tone(0.001f));
        Assert.Equal(loud, gain.Current);
        gain.Apply(Tone(0.001f));
        Assert.Equal(loud * Config.VoiceDecScale, gain.Current, 0.001);
    }

    [Fact]
    public void Voice_messages_tolerate_lost_packets()
    {
        var voice = VoiceManager.Instance;
        var clip = new SoundClip("speech", VoiceManager.ChunkCount * VoiceManager.ChunkLength, VoiceManager.SampleFreq);
        for (var i = 0; i < clip.Samples.Length; i++)
            clip.Samples[i] = 0.3f * MathF.Sin(i * 0.1f);
        List<(int Index, byte[] Packet)> sent = [];
        (uint Voice, int Chunks) end = default;
        voice.ChunkRecordCallback = (_, index, packet) => sent.Add((index, packet.ToArray()));
        voice.FinishRecordCallback = (id, chunks) => end = (id, chunks);
        voice.Record(clip);
        Frames(1);
        Assert.False(voice.IsRecording);
        Assert.Equal(VoiceManager.ChunkCount, end.Chunks);
        Assert.Equal(VoiceManager.ChunkCount, sent.Count);
        Assert.True(sent.Sum(chunk => chunk.Packet.Length) < 12_000);

        voice.EnablePlay = true;
        foreach (var (index, packet) in sent.Where(chunk => chunk.Index % 20 != 7))
            voice.AddPlayChunk(3, end.Voice, index, packet);
        voice.AddPlayChunk(3, end.Voice, 4, [1, 2, 3]);
        voice.AddPlayChunk(3, end.Voice, 5000, sent[0].Packet);
        Assert.Equal(3u, voice.CurrentSpeekerId);

        voice.EnablePlay = false;
        Assert.False(voice.IsPlaying);
    }

    private static float[] Tone(float peak) =>
        [.. Enumerable.Range(0, VoiceManager.ChunkLength).Select(i => peak * MathF.Sin(i * 0.1f))];
}
