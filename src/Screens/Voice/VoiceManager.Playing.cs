using Concentus;

namespace Skirmish.Screens;

/// <content>Playing received voice messages.</content>
public sealed partial class VoiceManager
{
    // Buffering time before playback starts, so that the next packets arrive in time.
    private const int PlayDelayMs = 200;

    // Limits memory usage: each message takes half a megabyte. There are fewer players in a team, and each one sends one message at
    // a time.
    private const int MaxMessages = 10;

    private readonly List<VoiceMessage> _messages = [];
    private readonly Stack<SoundSource> _freeSources = [];

    /// <summary>If false, received messages are discarded.</summary>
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

    /// <summary>The player whose message has been playing the longest. 0 if there is none.</summary>
    public uint CurrentSpeekerId => IsPlaying ? _messages[0].SpeakerId : 0;

    /// <summary>Adds a received packet. Packets may be lost or arrive in any order.</summary>
    public void AddPlayChunk(uint speakerId, uint voiceId, int index, ReadOnlySpan<byte> packet)
    {
        if (!EnablePlay || index is < 0 or >= ChunkCount)
            return;

        var message = Find(speakerId, voiceId);
        if (message == null && _messages.Count == MaxMessages)
            return;
        if (message == null)
            _messages.Add(message = new(speakerId, voiceId, _freeSources.TryPop(out var source) ? source : MakeSource()));
        if (Decode(packet))
            message.Write(index, _samples);
    }

    /// <summary>Marks a message as complete. <paramref name="endChunk"/> is the number of its packets.</summary>
    public void StopPlay(uint speakerId, uint voiceId, int endChunk) => Find(speakerId, voiceId)?.EndAfter(endChunk);

    public void StopPlayAll()
    {
        while (IsPlaying)
            RemoveMessage(_messages[^1]);
    }

    private void UpdatePlaying()
    {
        for (var i = _messages.Count - 1; i >= 0; i--)
        {
            var message = _messages[i];
            if (!message.HasStarted)
                message.StartIfBuffered(PlayDelayMs);
            else if (message.IsOver)
                RemoveMessage(message);
        }
    }

    // Handles invalid data, because packets come from other players.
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

    private void RemoveMessage(VoiceMessage message)
    {
        _messages.Remove(message);
        _freeSources.Push(message.End());
    }

    private VoiceMessage? Find(uint speakerId, uint voiceId) =>
        _messages.Find(message => message.SpeakerId == speakerId && message.VoiceId == voiceId);

    private SoundSource MakeSource() => new SceneNode("Voice", SceneNode).Add<SoundSource>();
}
