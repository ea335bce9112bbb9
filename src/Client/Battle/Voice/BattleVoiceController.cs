using Google.Protobuf;
using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>Sends recorded voice chat to the battle server, and plays what it sends. The server decides who hears a player.</summary>
[CSUdpMsgHandler]
public sealed class BattleVoiceController
{
    // Seconds to continue recording after the button was released, because players often release it too early.
    private const float TailSeconds = 0.5f;

    private static VoiceManager Voice => VoiceManager.Instance;

    public void Initialize()
    {
        Voice.ChunkRecordCallback += SendChunk;
        Voice.FinishRecordCallback += SendEnd;
        BattleConnector.Instance.UdpNetwork.RegisterMsgCallback(this);
    }

    public void Uninitialize()
    {
        BattleConnector.Instance.UdpNetwork.UnregisterMsgCallback(this);
        if (!VoiceManager.HasInstance)
            return;
        Voice.StopRecord(0);
        Voice.StopPlayAll();
        Voice.ChunkRecordCallback -= SendChunk;
        Voice.FinishRecordCallback -= SendEnd;
    }

    /// <summary>Does nothing while another player is speaking.</summary>
    public void TryStartRecord()
    {
        if (!Voice.IsPlaying && !BattleConnector.ForbidVoice)
            Voice.StartRecord();
    }

    public void TryFinishRecord() => Voice.StopRecord(TailSeconds);

    private static void SendChunk(uint voiceId, int index, ReadOnlySpan<byte> packet) =>
        Send(voiceId, index, ByteString.CopyFrom(packet));

    // The last packet is empty, and its index is the number of packets before it.
    private static void SendEnd(uint voiceId, int chunks) => Send(voiceId, chunks, ByteString.Empty);

    private static void Send(uint voiceId, int index, ByteString packet)
    {
        if (!BattleConnector.ForbidVoice)
            BattleConnector.Instance.Send(new()
            {
                Type = Msg.UDPMsgType.VoiceRep,
                PvpVoiceRep = new() { VoiceNo = voiceId, VoiceSeq = (uint)index, Voice = packet },
            });
    }

    [CSUdpMsgCallback(Msg.UDPMsgType.VoiceNtf)]
    private void OnRecvVoiceChunk(Msg.ServerUdpBody msg)
    {
        if (!GameSettings.Instance.VoiceOn || msg.PvpVoiceNtf is not { } voice)
            return;
        if (voice.Voice.IsEmpty)
            Voice.StopPlay(voice.Index, voice.VoiceNo, (int)voice.VoiceSeq);
        else
            Voice.AddPlayChunk(voice.Index, voice.VoiceNo, (int)voice.VoiceSeq, voice.Voice.Span);
    }
}
