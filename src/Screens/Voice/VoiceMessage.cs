namespace Skirmish.Screens;

/// <summary>A received voice message. It is played while its packets are still arriving.</summary>
internal sealed class VoiceMessage(uint speakerId, uint voiceId, SoundSource source)
{
    private readonly SoundClip _clip =
        new($"{speakerId}_{voiceId}", VoiceManager.ChunkCount * VoiceManager.ChunkLength, VoiceManager.SampleFreq);

    private readonly double _arrival = Clock.RealTime;
    private double _start;
    private int _receivedChunks;
    private int _durationMs = VoiceManager.RecordTime * 1000;

    public uint SpeakerId => speakerId;
    public uint VoiceId => voiceId;
    public bool HasStarted { get; private set; }
    public bool IsOver => !source.IsPlaying || MsSince(_start) > _durationMs;

    public void Write(int chunk, float[] samples)
    {
        samples.CopyTo(_clip.Samples, chunk * VoiceManager.ChunkLength);
        _receivedChunks = Math.Max(_receivedChunks, chunk + 1);
    }

    /// <summary>Sets the length of the message. Adds one chunk as a reserve, so that nothing is cut off.</summary>
    public void EndAfter(int chunks) =>
        _durationMs = (int)Math.Clamp((chunks + 1L) * VoiceManager.ChunkTimeMs, 0, _durationMs);

    /// <summary>
    /// Called once per frame until the message has started. Starts it after the delay, or earlier if enough packets have arrived.
    /// </summary>
    public void StartIfBuffered(int delayMs)
    {
        if (Math.Max(MsSince(_arrival), _receivedChunks * VoiceManager.ChunkTimeMs) <= delayMs)
            return;
        (HasStarted, _start) = (true, Clock.RealTime);
        source.Clip = _clip;
        source.Play();
    }

    /// <summary>Stops the message, and returns its sound source for reuse.</summary>
    public SoundSource End()
    {
        source.Stop();
        source.Clip = null;
        EngineObject.Destroy(_clip);
        return source;
    }

    private static double MsSince(double time) => (Clock.RealTime - time) * 1000;
}
