using System.Net;

namespace Skirmish.Backend;

/// <content>Receives the commands of the players, and distributes them in numbered sequences, one per frame.</content>
public sealed partial class BattleRelay
{
    private const int MaxCommandBytes = 64;

    // 40 ms of audio.
    private const int MaxVoiceBytes = 3840;

    // Datagrams that are sent for one request of missing sequences.
    private const int MaxRepeats = 100;

    // Sequences without commands that one datagram can stand for.
    private const int MaxEmptySequences = 250;

    /// <summary>
    /// Equal to the battle's frame time, so that commands are distributed without delay. As each datagram repeats the previous sequence, a
    /// lost one is made up for in time.
    /// </summary>
    public int MsPerSequence => (int)Setup.SeqUpdate;

    private readonly List<Msg.CSDTPvpSeq> _sequences = [];
    private Msg.CSDTPvpSeq _nextSequence = new();

    // The number of sequences without commands directly before the next one.
    private int _emptyCount;

    /// <summary>The commands of all players since the start of the battle. Each sequence has those of one frame.</summary>
    public IReadOnlyList<Msg.CSDTPvpSeq> Sequences => _sequences;

    /// <summary>Accepts a datagram only if it is encrypted with the key of one of the players.</summary>
    internal void Receive(SocketAddress from, ArraySegment<byte> cipher)
    {
        var sender = _seats.Find(seat => from.Equals(seat.Address));
        foreach (var seat in sender != null ? [sender] : _seats)
        {
            if (_server.Datagrams.Decrypt(cipher, seat.Cryptor) is { } body && body.Index == seat.Data.Index)
            {
                Receive(seat, from, body);
                return;
            }
        }
    }

    private void Receive(Seat seat, SocketAddress from, Msg.ClientUdpBody body)
    {
        switch (body.Type)
        {
            case Msg.UDPMsgType.ConnectReq when body.ConnectReq?.Id == seat.Data.Id:
                seat.Address = Copy(from);
                _server.Datagrams.Send(seat, new() { Type = Msg.UDPMsgType.ConnectRsp });
                break;

            case Msg.UDPMsgType.ActionRep when body.PvpActionRep is { Data: { } data } action
                && seat.CommandNumbers.IsNew(action.ClientSeq):
                if (data.Type is not (Msg.SEQTYPE.Offline or Msg.SEQTYPE.GametimeMax) && data.CalculateSize() <= MaxCommandBytes
                    && seat.Commands.TryTake())
                    Add(seat, data);
                break;

            case Msg.UDPMsgType.ActionsReq when body.PvpActionsReq is { Seqs.Count: > 0 } request:
                SendMissing(seat, (int)Math.Min(request.Seqs.Min(), int.MaxValue));
                break;

            case Msg.UDPMsgType.VoiceRep when body.PvpVoiceRep is { Voice.Length: <= MaxVoiceBytes } voice:
                if (seat.Voice.TryTake())
                    SendVoice(seat, voice);
                break;
        }
    }

    private void Add(Seat seat, Msg.SeqData data)
    {
        var playerCommands = _nextSequence.PlayerSeq.FirstOrDefault(player => player.Index == seat.Data.Index);
        if (playerCommands == null)
            _nextSequence.PlayerSeq.Add(playerCommands = new() { Index = seat.Data.Index });
        playerCommands.SeqData.Add(data);
    }

    private void CompleteSequences(double until)
    {
        while ((_sequences.Count + 1) * MsPerSequence <= until * 1000)
        {
            // The next command of a player who has returned ends the offline state.
            foreach (var seat in _seats.Where(seat => !seat.IsConnected && _simulation!.IsOnline(seat.Data.Index)))
                Add(seat, new() { Type = Msg.SEQTYPE.Offline });

            if (_sequences.Count == Setup.MaxGameSecs * 1000 / MsPerSequence)
                EndNow();
            _sequences.Add(_nextSequence);
            if (_sequences.Count % FragmentLength == 0)
                SaveFragment();
            foreach (var seat in _seats)
                SendLatest(seat);
            _emptyCount = _nextSequence.PlayerSeq.Count > 0 ? 0 : _emptyCount + 1;
            _nextSequence = new();
        }
    }

    // Repeats the previous sequence, in case its datagram was lost.
    private void SendLatest(Seat seat) => Send(seat, _sequences.Count - 1, new()
    {
        FrontEmptyPkg = (uint)_emptyCount,
        LastPlayerSeq = { _sequences.Count > 1 ? _sequences[^2].PlayerSeq : [] },
    });

    // Clients request one sequence at a time, but after a connection loss they miss the following ones as well.
    private void SendMissing(Seat seat, int nextIndex)
    {
        for (var i = 0; i < MaxRepeats && nextIndex < _sequences.Count; i++)
        {
            var count = Math.Min(MaxEmptySequences, _sequences.Count - nextIndex);
            var nextWithCommands = _sequences.FindIndex(nextIndex, count, sequence => sequence.PlayerSeq.Count > 0);
            var index = nextWithCommands < 0 ? nextIndex + count - 1 : nextWithCommands;
            Send(seat, index, new() { Repeated = true, FrontEmptyPkg = (uint)(index - nextIndex) });
            nextIndex = index + 1;
        }
    }

    private void Send(Seat seat, int index, Msg.UdpPvpActionsNtf actions)
    {
        actions.Seq = (uint)index;
        actions.CurPlayerSeq.Add(_sequences[index].PlayerSeq);
        _server.Datagrams.Send(seat, new() { Type = Msg.UDPMsgType.ActionsNtf, PvpActionsNtf = actions });
    }

    private void SendVoice(Seat from, Msg.UdpPvpVoiceRep voice)
    {
        var body = new Msg.ServerUdpBody
        {
            Type = Msg.UDPMsgType.VoiceNtf,
            PvpVoiceNtf = new()
            {
                Index = from.Data.Index, VoiceNo = voice.VoiceNo, VoiceSeq = voice.VoiceSeq, Voice = voice.Voice,
            },
        };
        foreach (var seat in _seats.Where(seat => seat != from && seat.Data.Camp == from.Data.Camp))
        {
            if (!seat.Ignored.Contains(from.Data.Id))
                _server.Datagrams.Send(seat, body);
        }
    }

    private static SocketAddress Copy(SocketAddress address)
    {
        var copy = new SocketAddress(address.Family, address.Size);
        address.Buffer.CopyTo(copy.Buffer);
        return copy;
    }
}
