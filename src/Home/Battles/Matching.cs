namespace Skirmish.Home;

/// <summary>Brings together who wants to play the same, and fills up with neighbours.</summary>
public sealed class Matching(HomeServer home)
{
    // Seconds in which friends may still come.
    private const double Patience = 3;

    private readonly List<(Player Player, Msg.PVPMODE Mode, double Since)> _waiting = [];

    /// <summary>For tests and tools: the map of all battles to come. 0 for any.</summary>
    public uint ForcedMap { get; set; }

    [Answer(Msg.CSMsgID.ReqPvp)]
    public static void Join(Player player, Msg.CSReqPvp ask)
    {
        if (InviteBack(player))
            return;
        if (!MapsOf(ask.Mode).Any())
            throw new Refusal(Msg.RESULT.FunctionNotOpen);

        var matching = player.Home.Matching;
        matching._waiting.RemoveAll(one => one.Player == player);
        matching._waiting.Add((player, ask.Mode, Clock.RealTime));
        player.Push(Msg.CSMsgID.NtfPvpMatch, new()
        {
            PvpMatch = new() { Mode = ask.Mode, ExceptSecs = (uint)Patience, Captain = player.Id },
        });
    }

    [Answer(Msg.CSMsgID.ReqPvpMatchCancel)]
    public static void Cancel(Player player)
    {
        if (player.Home.Matching._waiting.RemoveAll(one => one.Player == player) == 0)
            throw new Refusal(Msg.RESULT.PlyerStatusErr);
        player.Push(Msg.CSMsgID.NtfPvpMatchCancel, new() { PvpMatchCancel = new() { Id = player.Id } });
    }

    /// <summary>False when no battle of his still runs.</summary>
    internal static bool InviteBack(Player player)
    {
        var seat = player.Home.Battles.Where(battle => !battle.IsOver).SelectMany(battle => battle.Seats)
            .FirstOrDefault(seat => seat.Data.Id == player.Id);
        if (seat == null)
            return false;

        player.Push(Msg.CSMsgID.NtfPvpStatus, new()
        {
            PvpStatus = new()
            {
                Mode = seat.Battle.Setup.Mode,
                PvpId = seat.Ticket,
                PvpTCPSvrAddr = player.Peer.Address,
                PvpUDPSvrAddr = player.Peer.DatagramAddress,
            },
        });
        return true;
    }

    internal void Update()
    {
        _waiting.RemoveAll(one => !one.Player.Peer.IsOpen);
        foreach (var wish in _waiting.GroupBy(one => one.Mode).ToList())
        {
            var people = wish.Take(Places(wish.Key)).ToList();
            if (people.Count < Places(wish.Key) && Clock.RealTime - people[0].Since < Patience)
                continue;

            _waiting.RemoveAll(people.Contains);
            Start(wish.Key, [.. people.Select(one => one.Player)]);
        }
    }

    private void Start(Msg.PVPMODE mode, List<Player> people)
    {
        var maps = MapsOf(mode).ToList();
        var map = ForcedMap != 0 ? ForcedMap : maps[Random.Shared.Next(maps.Count)].Id;
        var rules = ResMetaManager<MapConfig>.Instance.GetRes(map)!.Mode;
        var players = people.Select(player => Describe(player.Login)).ToList();
        players.AddRange(PickNeighbours(Places(mode) - players.Count));
        for (var i = 0; i < players.Count; i++)
        {
            players[i].Index = (uint)i + 1;
            players[i].Camp = GameCreateInfo.GetCampIdByPlayerId(rules, players[i].Index);
        }

        var battle = new BattleRelay(home, mode, map, players);
        home.Battles.Add(battle);
        foreach (var player in people)
            Invite(player, battle.Seats.First(seat => seat.Data.Id == player.Id));
    }

    private static void Invite(Player player, Seat seat) => player.Push(Msg.CSMsgID.NtfPvp, new()
    {
        Pvp = new()
        {
            Mode = seat.Battle.Setup.Mode,
            PvpId = seat.Ticket,
            MapId = seat.Battle.Setup.MapId,
            PvpTCPSvrAddr = player.Peer.Address,
            PvpUDPSvrAddr = player.Peer.DatagramAddress,
        },
    });

    private static IEnumerable<Msg.PvpPlayerData> PickNeighbours(int count)
    {
        var people = Neighbours.Instance.People.ToArray();
        Random.Shared.Shuffle(people);
        return people.Take(count).Select(neighbour => new Msg.PvpPlayerData
        {
            Id = neighbour.Id,
            UsrName = neighbour.Name,
            IsRobot = true,
            HeadPic = neighbour.Portrait,
            Lvl = neighbour.Level,
            MMR = neighbour.Score,
        });
    }

    private static IEnumerable<Msg.MapData> MapsOf(Msg.PVPMODE mode) => Tables.MapInfo.Datas.Where(map => map.Mode == mode);

    private static int Places(Msg.PVPMODE mode) => (int)(mode switch
    {
        Msg.PVPMODE.Moba or Msg.PVPMODE.MobaCustom => Tables.CommonCfgInfo.MobaMatchMaxPlayers,
        Msg.PVPMODE.Pve => Tables.CommonCfgInfo.PveMatchMaxPlayers,
        Msg.PVPMODE.ModeEscapeKill => Tables.CommonCfgInfo.EscapeMatchMaxPlayers,
        _ => Tables.CommonCfgInfo.PvpMatchMaxPlayers,
    });

    private static Msg.PvpPlayerData Describe(Msg.CSRspLogin login) => new()
    {
        Id = login.Id,
        UsrName = login.UsrName,
        Role = login.Role,
        Set = login.Set,
        HeadPic = login.Base.HeadPic,
        HeadPicFrame = login.Base.HeadPicFrame,
        Lvl = login.Base.Lvl,
        MMR = login.Stat.MMR,
        Cup = login.Stat.Cup,
    };
}
