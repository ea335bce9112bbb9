using Concentus;

namespace Skirmish.Screens;

/// <content>What others say.</content>
public sealed partial class VoiceManager
{
    // Speech is played this much later than it arrives, so that the next pieces are there in time.
    private const int PlayDelayMs = 200;

    // Each takes half a megabyte. A side has fewer people, who say one thing at a time.
    private const int MostMessages = 10;

    private readonly List<VoiceMessage> _messages = [];
    private readonly Stack<SoundSource> _freeSources = [];

    /// <summary>Switched off, it forgets whatever comes.</summary>
    public bool EnablePlay
    {
        get;
        set
        {
            field = value;
            if (!value)
                StopPlayAll();
        }
    }

    public bool IsPlaying => _messages.Count > 0;

    /// <summary>Who is heard, or has been heard longest; 0 when nobody is.</summary>
    public uint CurrentSpeekerId => IsPlaying ? _messages[0].SpeakerId : 0;

    /// <summary>A piece has come. They may come in any order, or not at all.</summary>
    public void AddPlayChunk(uint speakerId, uint voiceId, int index, ReadOnlySpan<byte> packet)
    {
        if (!EnablePlay || index is < 0 or >= ChunkCount)
            return;

        var message = Find(speakerId, voiceId);
        if (message == null && _messages.Count == MostMessages)
            return;
        if (message == null)
            _messages.Add(message = new(speakerId, voiceId, _freeSources.TryPop(out var free) ? free : MakeSource()));
        if (Decode(packet))
            message.Write(index, _samples);
    }

    /// <summary>The speaker has finished, after so many pieces.</summary>
    public void StopPlay(uint speakerId, uint voiceId, int endChunk) => Find(speakerId, voiceId)?.EndAfter(endChunk);

    public void StopPlayAll()
    {
        while (IsPlaying)
            Forget(_messages[^1]);
    }

    private void UpdatePlaying()
    {
        for (var i = _messages.Count - 1; i >= 0; i--)
        {
            var message = _messages[i];
            if (!message.HasStarted)
                message.StartAfter(PlayDelayMs);
            else if (message.IsOver)
                Forget(message);
        }
    }

    // Anybody may have sent it.
    private bool Decode(ReadOnlySpan<byte> packet)
    {
        try
        {
            return _decoder.Decode(packet, _samples, ChunkLength) == ChunkLength;
        }
        catch (Exception e) when (e is OpusException or ArgumentException or IndexOutOfRangeException)
        {
            return false;
        }
    }

    private void Forget(VoiceMessage message)
    {
        _messages.Remove(message);
        _freeSources.Push(message.End());
    }

    private VoiceMessage? Find(uint speakerId, uint voiceId) =>
        _messages.Find(message => message.SpeakerId == speakerId && message.VoiceId == voiceId);

    private SoundSource MakeSource() => new SceneNode("Voice", SceneNode).Add<SoundSource>();
}
