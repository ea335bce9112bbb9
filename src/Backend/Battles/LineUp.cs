namespace Skirmish.Backend;

/// <summary>The players on each side of a battle. The members of a team play on the same side.</summary>
internal sealed class LineUp
{
    // Beginners get weaker opponents: the strength has three levels, each for this many battles.
    private const uint BattlesPerLevel = 3;

    private readonly List<string>[] _sides;
    private readonly int _size;

    public LineUp(Msg.PVPMODE mode)
    {
        var common = Tables.CommonCfgInfo;
        var (sideCount, playerCount) = mode switch
        {
            Msg.PVPMODE.Pve => (1, common.PveMatchMaxPlayers),
            Msg.PVPMODE.ModeEscapeKill => ((int)common.EscapeMatchMaxPlayers, common.EscapeMatchMaxPlayers),
            Msg.PVPMODE.Moba or Msg.PVPMODE.MobaCustom => (2, common.MobaMatchMaxPlayers),
            _ => (2, common.PvpMatchMaxPlayers),
        };
        _sides = [.. Enumerable.Range(0, sideCount).Select(_ => new List<string>())];
        _size = (int)playerCount / sideCount;
    }

    /// <summary>Takes over the seats of a custom room, some of which may be empty.</summary>
    public LineUp(Team room)
    {
        _sides =
        [
            .. from seat in room.Seats
               group seat.Value by seat.Key > room.Size / 2 into side
               orderby side.Key
               select side.ToList(),
        ];
        _size = (int)room.Size / 2;
    }

    public IEnumerable<string> PlayerIds => _sides.SelectMany(side => side).Where(Team.IsHuman);
    public int Sides => _sides.Length;
    public bool IsFull => _sides.All(side => side.Count == _size);

    /// <summary>Adds a team to one side. Returns false if no side has room for all of its members.</summary>
    public bool Add(IReadOnlyList<string> team)
    {
        var side = _sides.MinBy(side => side.Count)!;
        if (side.Count + team.Count > _size)
            return false;
        side.AddRange(team);
        return true;
    }

    /// <summary>Fills the free places of all sides with neighbours.</summary>
    public void FillUp()
    {
        var freeIds = Neighbours.Instance.People.Select(neighbour => neighbour.Id).Except(_sides.SelectMany(side => side)).ToArray();
        Random.Shared.Shuffle(freeIds);
        var nextIndex = 0;
        foreach (var side in _sides)
        {
            while (side.Count < _size && nextIndex < freeIds.Length)
                side.Add(freeIds[nextIndex++]);
        }
    }

    /// <summary>Player indexes alternate between the sides: the first player of each side, then the second of each.</summary>
    public IReadOnlyList<Msg.PvpPlayerData> Describe(GameServer server)
    {
        var players = new List<Msg.PvpPlayerData>();
        for (var position = 0; position < _size; position++)
        {
            for (var side = 0; side < _sides.Length; side++)
            {
                if (position >= _sides[side].Count)
                    continue;
                var player = Describe(server, _sides[side][position]);
                if (Clans.Of(server, player.Id)?.Corps is { } corps)
                    player.MergeFrom(new Msg.PvpPlayerData { CorpsName = corps.Name, CorpsAttrList = { corps.AttrList } });
                (player.Index, player.Camp) = ((uint)players.Count + 1, (uint)side + 1);
                players.Add(player);
            }
        }
        return players;
    }

    private Msg.PvpPlayerData Describe(GameServer server, string id) =>
        Neighbours.Instance.Find(id) is { } neighbour ? Describe(neighbour)
        : RobotId.Is(id) ? new() { Id = id, IsRobot = true }
        : Describe(server.Store.Get<Account>(id).Login);

    private static Msg.PvpPlayerData Describe(Neighbour neighbour) => new()
    {
        Id = neighbour.Id,
        UsrName = neighbour.Name,
        IsRobot = true,
        HeadPic = neighbour.Portrait,
        Lvl = neighbour.Level,
        MMR = neighbour.Score,
        Cup = League.TierOf(neighbour.Score),
    };

    private Msg.PvpPlayerData Describe(Msg.CSRspLogin login) => new()
    {
        Id = login.Id,
        UsrName = login.UsrName,
        Role = login.Role,
        Set = login.Set,
        HeadPic = login.Base.HeadPic,
        HeadPicFrame = login.Base.HeadPicFrame,
        Lvl = login.Base.Lvl,
        MMR = login.Stat.MMR,
        StrengthLevel = login.Stat.CompetitionCnt / BattlesPerLevel,
        Cup = login.Stat.Cup,
    };
}
