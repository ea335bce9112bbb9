namespace Skirmish.Screens;

/// <summary>Something that somebody says. It is heard while it still comes in.</summary>
internal sealed class VoiceMessage(uint speakerId, uint voiceId, SoundSource source)
{
    private readonly SoundClip _clip =
        new($"{speakerId}_{voiceId}", VoiceManager.ChunkCount * VoiceManager.ChunkLength, VoiceManager.SampleFreq);

    private readonly double _arrival = Clock.RealTime;
    private double _start;
    private int _chunksHere;
    private int _durationMs = VoiceManager.RecordTime * 1000;

    public uint SpeakerId => speakerId;
    public uint VoiceId => voiceId;
    public bool HasStarted { get; private set; }
    public bool IsOver => !source.IsPlaying || MsSince(_start) > _durationMs;

    public void Write(int chunk, float[] samples)
    {
        samples.CopyTo(_clip.Samples, chunk * VoiceManager.ChunkLength);
        _chunksHere = Math.Max(_chunksHere, chunk + 1);
    }

    /// <summary>One chunk longer than it was, so that nothing is cut off.</summary>
    public void EndAfter(int chunks) =>
        _durationMs = (int)Math.Clamp((chunks + 1L) * VoiceManager.ChunkTimeMs, 0, _durationMs);

    /// <summary>When the first piece is old enough, or so much has come already.</summary>
    public void StartAfter(int delayMs)
    {
        if (Math.Max(MsSince(_arrival), _chunksHere * VoiceManager.ChunkTimeMs) <= delayMs)
            return;
        (HasStarted, _start) = (true, Clock.RealTime);
        source.Clip = _clip;
        source.Play();
    }

    /// <summary>Gives back what it was heard with.</summary>
    public SoundSource End()
    {
        source.Stop();
        source.Clip = null;
        EngineObject.Destroy(_clip);
        return source;
    }

    private static double MsSince(double time) => (Clock.RealTime - time) * 1000;
}
