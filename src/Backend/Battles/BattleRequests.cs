namespace Skirmish.Backend;

/// <summary>Handles all requests of a battle except commands, which arrive as datagrams.</summary>
public static class BattleRequests
{
    // The sequences in one reply. A client that misses more sends further requests.
    private const int MaxReplyBytes = 1 << 16;

    [RequestHandler(Msg.CSMsgID.ReqPvpLogin)]
    public static Msg.CSRspPvpLogin Join(Peer peer, Msg.CSReqPvpLogin request)
    {
        var seat = peer.Server.Battles.Where(battle => !battle.IsOver).SelectMany(battle => battle.Seats)
            .FirstOrDefault(seat => seat.Ticket == request.PvpId && seat.Data.Id == request.Id);
        return seat?.Battle.Admit(seat, peer) ?? throw new RequestRejectedException(Msg.RESULT.Fail);
    }

    [RequestHandler(Msg.CSMsgID.ReqPvpPlayerReady)]
    public static void Loaded(Seat seat) => seat.Battle.SetLoaded(seat);

    [RequestHandler(Msg.CSMsgID.ReqPvpClientReady)]
    public static void Ready(Seat seat) => seat.Ready = true;

    [RequestHandler(Msg.CSMsgID.ReqPvpSeqs)]
    public static Msg.CSRspPvpSeqs GetSequences(Seat seat, Msg.CSReqPvpSeqs request)
    {
        var bytes = 0;
        var sequences = seat.Battle.Sequences.Skip((int)Math.Min(request.BeginSeqIndex, int.MaxValue));
        return new()
        {
            BeginSeqIndex = request.BeginSeqIndex,
            Seqs = { sequences.TakeWhile(sequence => (bytes += sequence.CalculateSize()) < MaxReplyBytes) },
        };
    }

    // The server's own simulation already knows that the player is out.
    [RequestHandler(Msg.CSMsgID.ReqEscapeDeath)]
    public static void Finish(Seat seat)
    {
    }

    [RequestHandler(Msg.CSMsgID.ReqPvpEnd)]
    public static void Report(Seat seat, Msg.CSReqPvpEnd request) => seat.Battle.OnReport(seat, request);
}
