using Google.Protobuf.Collections;

namespace Skirmish.Backend;

/// <summary>
/// Simulates the statistics of neighbours. They only depend on the neighbour and the date, so they are the same on all servers.
/// </summary>
internal static class NeighbourStats
{
    // Seconds that a fighter is played in a battle.
    private const uint BattleTime = 150;

    /// <summary>
    /// The neighbour's data in the form of an account, so that cards, lists and the hall of fame treat neighbours like players.
    /// </summary>
    public static Msg.CSRspLogin Describe(Neighbour neighbour, DateOnly day) => new()
    {
        Id = neighbour.Id,
        UsrName = neighbour.Name,
        Sign = neighbour.Sign,
        Base = new() { Lvl = neighbour.Level, HeadPic = neighbour.Portrait },
        Stat = StatOf(neighbour, day),
        Achievement = new() { Star = StarsOf(neighbour) },
        Corps = new(),
        Extra = new(),
    };

    public static SeasonTotals TotalsIn(Neighbour neighbour, uint season)
    {
        var seed = SeedOf(neighbour) * season;
        var battles = 20 + neighbour.Level + seed % 17;
        return new() { Battles = battles, Kills = battles * (2 + seed % 3), Assists = battles * (1 + seed % 4) };
    }

    private static Msg.CSDTStat StatOf(Neighbour neighbour, DateOnly day)
    {
        var (seed, dayOfWeek, score) = (SeedOf(neighbour), (uint)day.DayNumber % 7 + 1, ScoreOf(neighbour, day));
        var stat = new Msg.CSDTStat
        {
            MMR = score, MaxMMR = Math.Max(score, neighbour.Score), Cup = League.TierOf(score),
            CurSeason = Tables.GetSeasonAt(day.ToDateTime(TimeOnly.MinValue)),
            EscapeMvpCnt = dayOfWeek * (seed % 5) / 4,
            PveWeekScore = 200 * (seed % 8) + 40 * dayOfWeek, PveMaxScore = 200 * (seed % 8) + 40 * 7,

            // Neighbours play all fighters, and prefer one of them.
            RoleCnt = (uint)Tables.Roles.Datas.Count, MostUsedRole = neighbour.Fighter, RankMostUsedRole = neighbour.Fighter,
            SkinCnt = 1 + neighbour.Level / 2 + seed % 4,
            MaxWiningStreak = 3 + seed % 5, RankMaxWiningStreak = 1 + seed % 3,
        };
        for (var season = 1u; season <= stat.CurSeason; season++)
            stat.SeasonInfo[season] = SeasonOf(neighbour, season, day, stat);

        var (current, seasons) = (stat.SeasonInfo.GetValueOrDefault(stat.CurSeason) ?? new(), stat.SeasonInfo.Values);
        (stat.CompetitionCnt, stat.CompetitionWinCnt) =
            ((uint)seasons.Sum(season => season.CompetitionCnt), (uint)seasons.Sum(season => season.CompetitionWinCnt));
        (stat.MvpCnt, stat.RankMvpCnt) = (stat.CompetitionWinCnt / (3 + seed % 3), current.CompetitionWinCnt / (3 + seed % 3));
        (stat.ThreeKillCnt, stat.RankThreeKillCnt) = (stat.CompetitionCnt / 9, current.CompetitionCnt / 9);
        stat.MostUsedRoleTime = stat.CompetitionCnt * BattleTime;
        stat.EscapeTotalMvpCnt = stat.EscapeMvpCnt + stat.CompetitionWinCnt / (6 + seed % 5);
        (stat.EscapeCnt, stat.PveCnt) = (stat.EscapeTotalMvpCnt * 5 + dayOfWeek, stat.CompetitionCnt / 8 + dayOfWeek);
        Spread(stat.MapStat, GlobalConfig.Instance.NormalModes, stat.CompetitionCnt, stat.CompetitionWinCnt);
        Spread(stat.RankMapStat, GlobalConfig.Instance.RankModes, current.CompetitionCnt, current.CompetitionWinCnt);
        return stat;
    }

    // For the current season, only counts the days that have passed.
    private static Msg.CSDTRankSeasonInfo SeasonOf(Neighbour neighbour, uint season, DateOnly day, Msg.CSDTStat stat)
    {
        var total = TotalsIn(neighbour, season).Battles;
        var battles = season < stat.CurSeason ? total : total * (uint)day.Day / (uint)DateTime.DaysInMonth(day.Year, day.Month);
        var lastDay = DateOnly.FromDateTime(Tables.DateRankSeason1.AddMonths((int)season).AddDays(-1));
        return new()
        {
            CompetitionCnt = battles, CompetitionWinCnt = battles * (35 + SeedOf(neighbour) % 25) / 100,
            MaxMMR = season < stat.CurSeason ? ScoreOf(neighbour, lastDay) : stat.MMR,
        };
    }

    // Distributes battles and wins evenly among the game modes.
    private static void Spread(RepeatedField<Msg.CSDTMapStat> games, GameMode[] modes, uint battles, uint wins)
    {
        var count = (uint)modes.Length;
        for (var i = 0u; i < count; i++)
        {
            games.Add(new Msg.CSDTMapStat
            {
                MapType = (Msg.MAPTYPE)modes[i], CompetitionCnt = GetShare(battles, i), CompetitionWinCnt = GetShare(wins, i),
            });
        }

        uint GetShare(uint total, uint index) => total * (index + 1) / count - total * index / count;
    }

    // No neighbour has all stars, so a player who has them comes first.
    private static uint StarsOf(Neighbour neighbour)
    {
        var allStars = (uint)Tables.Achievements.Datas.Sum(row => row.Star);
        return Math.Min(allStars - 2, 1 + neighbour.Level * allStars / 18 + SeedOf(neighbour) % 3);
    }

    // The score rises until the end of the season, and varies from day to day.
    private static uint ScoreOf(Neighbour neighbour, DateOnly day)
    {
        var climbed = neighbour.Score * (60 + 40 * day.Day / DateTime.DaysInMonth(day.Year, day.Month)) / 100;
        var luck = (SeedOf(neighbour) * 31 + day.DayNumber * 17) % 61 - 30;
        return (uint)Math.Max(0, climbed + luck);
    }

    private static uint SeedOf(Neighbour neighbour) => (uint)neighbour.Id.Sum(letter => letter);
}
