namespace Skirmish.Backend;

/// <summary>A vote on the game type of a new battle by its players. Neighbours do not vote.</summary>
internal sealed class MapVote(GameServer server, Msg.PVPMODE mode, LineUp lineUp, IEnumerable<Msg.MAPTYPE> offer)
{
    private readonly double _end = Clock.RealTime + Tables.CommonCfgInfo.VoteTime;

    public Msg.PVPMODE Mode => mode;
    public LineUp LineUp => lineUp;

    /// <summary>The current state of the vote, for players who reconnect.</summary>
    public Msg.CSNtfVoteInfo Info { get; } = new()
    {
        Maps = { offer },
        Results = { offer.Select(map => new Msg.CSDTVoteMapResult { Type = map }) },
        VoteStartTime = server.Now,
        Players = { lineUp.Describe(server) },
    };

    /// <summary>True after the timeout, or if all players who are online have voted.</summary>
    public bool IsOver => Clock.RealTime >= _end || lineUp.PlayerIds.All(id => server.Find(id) == null || HasVoted(IndexOf(id)));

    /// <summary>The game type with the most votes. A tie is broken at random.</summary>
    public Msg.MAPTYPE Winner => Info.Results.Shuffle().MaxBy(result => result.IndexList.Count)!.Type;

    [RequestHandler(Msg.CSMsgID.ReqVoteMap)]
    public static Msg.CSRspVoteMap Vote(Player player, Msg.CSReqVoteMap request)
    {
        var vote = player.Server.Matchmaking.VoteOf(player.Id) ?? throw new RequestRejectedException(Msg.RESULT.Timeout);
        return vote.AddVote(player, request.Type);
    }

    private Msg.CSRspVoteMap AddVote(Player player, Msg.MAPTYPE map)
    {
        var index = IndexOf(player.Id);
        var result = Info.Results.FirstOrDefault(result => result.Type == map);
        if (result == null || HasVoted(index))
            throw new RequestRejectedException(Msg.RESULT.Fail);

        result.IndexList.Add(index);
        foreach (var otherId in lineUp.PlayerIds.Where(id => id != player.Id))
            server.Find(otherId)?.Push(new Msg.CSNtfVoteMap { Type = map, Index = index });
        return new() { Type = map, Results = { Info.Results } };
    }

    private uint IndexOf(string id) => Info.Players.First(player => player.Id == id).Index;

    private bool HasVoted(uint index) => Info.Results.Any(result => result.IndexList.Contains(index));
}
