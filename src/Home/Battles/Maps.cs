namespace Skirmish.Home;

/// <summary>What is played where.</summary>
internal static class Maps
{
    /// <summary>The league and rooms of one's own have no maps for themselves: they use those of everybody.</summary>
    public static IEnumerable<Msg.MapData> Of(Msg.PVPMODE mode)
    {
        var owner = mode switch
        {
            Msg.PVPMODE.ModeMain or Msg.PVPMODE.ModeRank or Msg.PVPMODE.Custom => Msg.PVPMODE.Normal,
            Msg.PVPMODE.MobaCustom => Msg.PVPMODE.Moba,
            _ => mode,
        };
        var maps = Tables.MapInfo.Datas.Where(map => map.Mode == owner);
        return mode == Msg.PVPMODE.ModeRank ? maps.Where(map => GlobalConfig.Instance.RankModes.Contains((GameMode)map.Type)) : maps;
    }

    /// <summary>Any of a game's yards. A beginner sees them in their order: the plain ones first, and none twice in a row.</summary>
    /// <param name="type">Null for any.</param>
    public static uint Pick(Msg.PVPMODE mode, Msg.MAPTYPE type, IEnumerable<Msg.CSRspLogin> players)
    {
        var maps = Of(mode).Where(map => type == Msg.MAPTYPE.Null || map.Type == type).ToArray();
        return maps[(BeginnersBattles(mode, players) ?? Random.Shared.Next(maps.Length)) % maps.Length].Id;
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
    private static IEnumerable<Msg.MAPTYPE>? Beginning(Msg.PVPMODE mode, IEnumerable<Msg.CSRspLogin> players) =>
        BeginnersBattles(mode, players) is { } battles
            ? GlobalConfig.Instance.RankModes.Take(battles + 1).Reverse().Select(game => (Msg.MAPTYPE)game)
            : null;

    /// <summary>How many battles the newest of them has behind him. Null when they all know the league's games.</summary>
    private static int? BeginnersBattles(Msg.PVPMODE mode, IEnumerable<Msg.CSRspLogin> players) =>
        mode == Msg.PVPMODE.ModeMain && players.Min(player => player.Stat.CompetitionCnt) is var battles
            && battles < GlobalConfig.Instance.RankModes.Length ? (int)battles : null;
}
