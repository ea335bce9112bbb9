namespace Skirmish.Backend;

/// <summary>Groups players who want to play the same mode, and fills free places with neighbours.</summary>
public sealed class Matchmaking(GameServer server)
{
    // Seconds to wait for other players. If no other player is online, the search is just long enough to be seen.
    private const double SearchSeconds = 3;
    private const double SoloSearchSeconds = 1;

    private readonly List<Party> _waiting = [];
    private readonly List<MapVote> _votes = [];

    /// <summary>For tests and tools: the map of all new battles. 0 for any map.</summary>
    public uint ForcedMap { get; set; }

    /// <summary>A team or a single player. Its members play on the same side.</summary>
    private sealed record Party(Msg.PVPMODE Mode, IReadOnlyList<string> Members, double Since);

    [RequestHandler(Msg.CSMsgID.ReqPvp)]
    public static void Join(Player player, Msg.CSReqPvp request)
    {
        if (!InviteBack(player))
            player.Server.Matchmaking.Enqueue(player, request.Mode);
    }

    [RequestHandler(Msg.CSMsgID.ReqPvpMatchCancel)]
    public static void Cancel(Player player)
    {
        if (!player.Server.Matchmaking.Leave(player.Id))
            throw new RequestRejectedException(Msg.RESULT.PlyerStatusErr);
    }

    /// <summary>Sends the player back to their vote or running battle. Returns false if there is none.</summary>
    internal static bool InviteBack(Player player)
    {
        if (player.Server.Matchmaking.VoteOf(player.Id) is { } vote)
        {
            player.Push(vote.Info);
            return true;
        }

        if (player.Server.Matchmaking.SeatOf(player.Id) is not { } seat)
            return false;

        player.Push(new Msg.CSNtfPvpStatus
        {
            Mode = seat.Battle.Setup.Mode,
            PvpId = seat.Ticket,
            PvpTCPSvrAddr = player.Peer.Address,
            PvpUDPSvrAddr = player.Peer.DatagramAddress,
        });
        return true;
    }

    internal bool IsSearching(Team team) => _waiting.Exists(party => party.Members.Contains(team.Captain)) || VoteOf(team.Captain) != null;

    internal MapVote? VoteOf(string id) => _votes.Find(vote => vote.LineUp.PlayerIds.Contains(id));

    /// <summary>The player's seat in a running battle. Null if there is none, or if its result was already delivered.</summary>
    internal Seat? SeatOf(string id) => server.Battles.Where(battle => !battle.IsOver).SelectMany(battle => battle.Seats)
        .FirstOrDefault(seat => seat.Data.Id == id && !seat.IsSettled);

    /// <summary>Removes the player's whole party from the queue. Returns false if the player was not queued.</summary>
    internal bool Leave(string id)
    {
        if (_waiting.Find(party => party.Members.Contains(id)) is not { } party)
            return false;
        _waiting.Remove(party);
        server.Notify(party.Members, new Msg.CSNtfPvpMatchCancel { Id = id });
        return true;
    }

    internal void Update()
    {
        var queuedIds = _waiting.SelectMany(party => party.Members);
        foreach (var offlineId in queuedIds.Where(id => Team.IsHuman(id) && server.Find(id) == null).ToList())
            Leave(offlineId);
        foreach (var queue in _waiting.GroupBy(party => party.Mode).ToList())
            TryMatch(queue.Key, [.. queue]);
        foreach (var vote in _votes.Where(vote => vote.IsOver).ToList())
            EndVote(vote);
    }

    private void Enqueue(Player player, Msg.PVPMODE mode)
    {
        var team = server.Teams.Of(player.Id);
        if (team != null && (team.Captain != player.Id || team.Mode != mode))
            throw new RequestRejectedException(Msg.RESULT.PlyerStatusErr);
        if (team is { IsReady: false })
            throw new RequestRejectedException(Msg.RESULT.TeamNotReady);
        if (!Maps.Of(mode).Any())
            throw new RequestRejectedException(Msg.RESULT.FunctionNotOpen);
        if (team is { IsRoom: true })
        {
            StartRoom(team);
            return;
        }

        IReadOnlyList<string> members = team == null ? [player.Id] : [.. team.Members];
        if (!new LineUp(mode).Add(members))
            throw new RequestRejectedException(Msg.RESULT.TeamPlayersFull);
        if (members.Where(Team.IsHuman).Any(id => !CanPay(id, mode)))
            throw new RequestRejectedException(Msg.RESULT.NotEnoughMoney);

        _waiting.RemoveAll(party => party.Members.Contains(player.Id));
        _waiting.Add(new(mode, members, Clock.RealTime));
        NotifySearch(mode, members, (uint)SearchSeconds);
    }

    private void NotifySearch(Msg.PVPMODE mode, IReadOnlyList<string> members, uint seconds) =>
        server.Notify(members, new Msg.CSNtfPvpMatch { Mode = mode, ExceptSecs = seconds, Captain = members[0] });

    private void StartRoom(Team room)
    {
        var lineUp = new LineUp(room);
        if (lineUp.Sides < 2)
            throw new RequestRejectedException(Msg.RESULT.TeamNotReady);

        // If the game type is chosen at random, the clients show the search first.
        if (room.MapType == Msg.MAPTYPE.Null)
            NotifySearch(room.Mode, room.Members, 0);
        Start(room.Mode, lineUp, room.MapType);
    }

    private void TryMatch(Msg.PVPMODE mode, List<Party> queue)
    {
        var lineUp = new LineUp(mode);
        var matched = queue.FindAll(party => lineUp.Add(party.Members));
        var hasOtherPlayers = server.Players.Any(player => !matched.Exists(party => party.Members.Contains(player.Id)));
        if (!lineUp.IsFull && Clock.RealTime - queue[0].Since < (hasOtherPlayers ? SearchSeconds : SoloSearchSeconds))
            return;

        _waiting.RemoveAll(matched.Contains);
        lineUp.FillUp();

        // After "Play again", a single player gets the same mode as with "Play", which is easier for beginners.
        if (mode == Msg.PVPMODE.Normal && matched is [{ Members.Count: 1 }])
            mode = Msg.PVPMODE.ModeMain;
        var offer = Maps.Offer(mode, lineUp.PlayerIds.Select(LoginOf));
        if (offer.Count < 2 || ForcedMap != 0)
        {
            Start(mode, lineUp, offer[0]);
            return;
        }
        var vote = new MapVote(server, mode, lineUp, offer);
        _votes.Add(vote);
        server.Notify(lineUp.PlayerIds, new Msg.CSNtfVoteMapStart { Maps = { offer }, Players = { vote.Info.Players } });
    }

    private void EndVote(MapVote vote)
    {
        _votes.Remove(vote);
        var map = vote.Winner;
        server.Notify(vote.LineUp.PlayerIds, new Msg.CSNtfVoteMapEnd { Results = { vote.Info.Results }, Map = map });
        Start(vote.Mode, vote.LineUp, map);
    }

    private void Start(Msg.PVPMODE mode, LineUp lineUp, Msg.MAPTYPE type)
    {
        var map = ForcedMap != 0 ? ForcedMap : Maps.Pick(mode, type, lineUp.PlayerIds.Select(LoginOf));
        var battle = new BattleRelay(server, mode, map, lineUp.Describe(server));
        server.Battles.Add(battle);
        foreach (var seat in battle.Seats)
        {
            // After the battle, players have to confirm again that they are ready. Neighbours are always ready.
            if (server.Teams.Of(seat.Data.Id) is { } team)
                server.Teams.SetReady(team, seat.Data.Id, isReady: false);

            server.PendingResults.Apply(() => Purse.Pay(LoginOf(seat.Data.Id), mode.Price));
            // Players who are offline are invited when they log in.
            if (server.Find(seat.Data.Id) is { } player)
                Invite(player, seat);
        }
    }

    private static void Invite(Player player, Seat seat) => player.Push(new Msg.CSNtfPvp
    {
        Mode = seat.Battle.Setup.Mode,
        PvpId = seat.Ticket,
        MapId = seat.Battle.Setup.MapId,
        PvpTCPSvrAddr = player.Peer.Address,
        PvpUDPSvrAddr = player.Peer.DatagramAddress,
        Consumes = { seat.Battle.Setup.Mode.Price },
    });

    private bool CanPay(string id, Msg.PVPMODE mode) => Purse.Pay(LoginOf(id).Clone(), mode.Price);

    private Msg.CSRspLogin LoginOf(string id) => server.Store.Get<Account>(id).Login;
}
