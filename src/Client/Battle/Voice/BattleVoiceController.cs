using Google.Protobuf;
using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>Carries what players say to the battle's server and back. The server decides who hears it.</summary>
[CSUdpMsgHandler]
public sealed class BattleVoiceController
{
    // Most let the button go before they have finished the word.
    private const float Tail = 0.5f;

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

    /// <summary>Nobody speaks while another does.</summary>
    public void TryStartRecord()
    {
        if (!Voice.IsPlaying && !BattleConnector.ForbidVoice)
            Voice.StartRecord();
    }

    public void TryFinishRecord() => Voice.StopRecord(Tail);

    private static void SendChunk(uint voiceId, int index, ReadOnlySpan<byte> packet) =>
        Send(voiceId, index, ByteString.CopyFrom(packet));

    // A piece without content, whose number is how many there were.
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
