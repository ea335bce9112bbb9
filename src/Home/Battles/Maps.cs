namespace Skirmish.Home;

/// <summary>What is played where.</summary>
public static class Maps
{
    /// <summary>
    /// The league and rooms of one's own have no maps for themselves: they use those of everybody. The league leaves out games that are
    /// not its own, and yards that not everybody knows.
    /// </summary>
    public static IEnumerable<Msg.MapData> Of(Msg.PVPMODE mode)
    {
        var owner = mode switch
        {
            Msg.PVPMODE.ModeMain or Msg.PVPMODE.ModeRank or Msg.PVPMODE.Custom => Msg.PVPMODE.Normal,
            Msg.PVPMODE.MobaCustom => Msg.PVPMODE.Moba,
            _ => mode,
        };
        var maps = Tables.MapInfo.Datas.Where(map => map.Mode == owner);
        return mode == Msg.PVPMODE.ModeRank
            ? maps.Where(map => GlobalConfig.Instance.RankModes.Contains((GameMode)map.Type) && map.UnlockPlayCnt == 0)
            : maps;
    }

    /// <summary>
    /// One of the yards where it is played, each as often as its weight says; whoever is new to a game sees them one after the other.
    /// Some are for people who know a few.
    /// </summary>
    /// <param name="type">Null for any.</param>
    public static uint Pick(Msg.PVPMODE mode, Msg.MAPTYPE type, IEnumerable<Msg.CSRspLogin> players)
    {
        var battles = Battles(players);
        var maps = Of(mode).Where(map => (type == Msg.MAPTYPE.Null || map.Type == type) && map.UnlockPlayCnt <= battles).ToArray();
        var played = players.Min(player => player.Stat.MapStat.FirstOrDefault(game => game.MapType == type)?.CompetitionCnt ?? 0);
        if (type != Msg.MAPTYPE.Null && played < maps.Length)
            return maps[played].Id;
        return LotteryRules.Pick(maps, map => map.Weight, Random.Shared.NextDouble()).Id;
    }

    /// <summary>A few games to choose from; what somebody does not like is only among them when there is nothing else.</summary>
    public static IReadOnlyList<Msg.MAPTYPE> Offer(Msg.PVPMODE mode, IEnumerable<Msg.CSRspLogin> players)
    {
        var disliked = players.SelectMany(player => player.Stat.MapStat).Where(stat => stat.Unlike)
            .Select(stat => stat.MapType).ToHashSet();
        var types = Beginning(mode, players) ?? Of(mode).Select(map => map.Type).Distinct().Shuffle();
        var common = Tables.CommonCfgInfo;
        var count = mode is Msg.PVPMODE.Moba ? common.MobaVoteMapCount : common.VoteMapCount;
        return [.. types.OrderBy(type => disliked.Contains(type)).Take((int)count)];
    }

    /// <summary>
    /// Whoever presses Play for the first time gets the game that his lessons have taught, and then one more of the league's each
    /// time, the new one first. Null when they all know those.
    /// </summary>
    private static IEnumerable<Msg.MAPTYPE>? Beginning(Msg.PVPMODE mode, IEnumerable<Msg.CSRspLogin> players)
    {
        var games = GlobalConfig.Instance.RankModes;
        var battles = Battles(players);
        return mode == Msg.PVPMODE.ModeMain && battles < games.Length
            ? games.Take((int)battles + 1).Reverse().Select(game => (Msg.MAPTYPE)game)
            : null;
    }

    /// <summary>How many the newest of them has behind him.</summary>
    private static uint Battles(IEnumerable<Msg.CSRspLogin> players) => players.Min(player => player.Stat.CompetitionCnt);
}
