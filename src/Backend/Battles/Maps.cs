namespace Skirmish.Backend;

/// <summary>Chooses the maps for battles.</summary>
public static class Maps
{
    /// <summary>
    /// All maps of a mode. Ranked play and custom rooms use the maps of the normal mode. Ranked play leaves out some game types, and maps
    /// that have to be unlocked.
    /// </summary>
    public static IEnumerable<Msg.MapData> Of(Msg.PVPMODE mode)
    {
        var listedMode = mode switch
        {
            Msg.PVPMODE.ModeMain or Msg.PVPMODE.ModeRank or Msg.PVPMODE.Custom => Msg.PVPMODE.Normal,
            Msg.PVPMODE.MobaCustom => Msg.PVPMODE.Moba,
            _ => mode,
        };
        var maps = Tables.MapInfo.Datas.Where(map => map.Mode == listedMode);
        return mode == Msg.PVPMODE.ModeRank
            ? maps.Where(map => GlobalConfig.Instance.RankModes.Contains((GameMode)map.Type) && map.UnlockPlayCnt == 0)
            : maps;
    }

    /// <summary>
    /// Returns a random map, by weight. Players who are new to a game type first play its maps in order. Some maps require a number of
    /// battles.
    /// </summary>
    /// <param name="type"><see cref="Msg.MAPTYPE.Null"/> for any game type.</param>
    public static uint Pick(Msg.PVPMODE mode, Msg.MAPTYPE type, IEnumerable<Msg.CSRspLogin> players)
    {
        var battles = MinBattles(players);
        var maps = Of(mode).Where(map => (type == Msg.MAPTYPE.Null || map.Type == type) && map.UnlockPlayCnt <= battles).ToArray();
        var played = players.Min(player => player.Stat.MapStat.FirstOrDefault(game => game.MapType == type)?.CompetitionCnt ?? 0);
        if (type != Msg.MAPTYPE.Null && played < maps.Length)
            return maps[played].Id;
        return LotteryRules.Pick(maps, map => map.Weight, Random.Shared.NextDouble()).Id;
    }

    /// <summary>
    /// A random choice of game types to vote on. Those that a player dislikes are only included if there are too few others.
    /// </summary>
    public static IReadOnlyList<Msg.MAPTYPE> Offer(Msg.PVPMODE mode, IEnumerable<Msg.CSRspLogin> players)
    {
        var disliked = players.SelectMany(player => player.Stat.MapStat).Where(stat => stat.Unlike)
            .Select(stat => stat.MapType).ToHashSet();
        var types = BeginnerGames(mode, players) ?? Of(mode).Select(map => map.Type).Distinct().Shuffle();
        var common = Tables.CommonCfgInfo;
        var count = mode is Msg.PVPMODE.Moba ? common.MobaVoteMapCount : common.VoteMapCount;
        return [.. types.OrderBy(type => disliked.Contains(type)).Take((int)count)];
    }

    /// <summary>
    /// New players start with the game of the tutorial. Each further battle adds one ranked game, which is listed first. Null if all
    /// players know these games.
    /// </summary>
    private static IEnumerable<Msg.MAPTYPE>? BeginnerGames(Msg.PVPMODE mode, IEnumerable<Msg.CSRspLogin> players)
    {
        var games = GlobalConfig.Instance.RankModes;
        var battles = MinBattles(players);
        return mode == Msg.PVPMODE.ModeMain && battles < games.Length
            ? games.Take((int)battles + 1).Reverse().Select(game => (Msg.MAPTYPE)game)
            : null;
    }

    /// <summary>The number of battles of the least experienced player.</summary>
    private static uint MinBattles(IEnumerable<Msg.CSRspLogin> players) => players.Min(player => player.Stat.CompetitionCnt);
}
