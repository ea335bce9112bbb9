using System.Globalization;

namespace Skirmish.Content;

// A ranked season is a calendar month. Seasons are counted from 1.
public static partial class Tables
{
    /// <summary>The first day of ranked battles, or the minimum date if none is configured.</summary>
    public static DateTime DateRankStartTime => DateTime.TryParseExact(
        CommonCfgInfo.RankSeasonBeginTime, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
        ? date
        : DateTime.MinValue;

    /// <summary>The first day of season 1.</summary>
    public static DateTime DateRankSeason1 => DateRankStartTime.AddDays(1 - DateRankStartTime.Day);

    /// <summary>0 before the first season.</summary>
    public static uint GetSeasonAt(DateTime time) => time < DateRankSeason1
        ? 0
        : (uint)((time.Year - DateRankSeason1.Year) * 12 + time.Month - DateRankSeason1.Month + 1);

    /// <summary>Year and month of a season.</summary>
    public static string GetSeasonTimeTxt(uint season) =>
        DateRankSeason1.AddMonths((int)Math.Max(1, season) - 1).ToString("yyyy.M", CultureInfo.InvariantCulture);

    /// <summary>The award at the end of a season for players of this tier ("dan").</summary>
    public static IReadOnlyList<Msg.Award>? GetRankSeasonAward(uint season, uint dan) =>
        GetRankSeason(GetSeasonTurn(season, RankSeasons.Datas.Select(row => row.Season)), dan)?.EvalAwards;

    /// <summary>The award for a rank in this week's ranking of free-for-all battles.</summary>
    public static IReadOnlyList<Msg.Award> GetEscapeRankAwards(int rank) =>
        SurvivalRankData.Datas.FirstOrDefault(row => row.Begin <= rank && rank <= row.End)?.Awards ?? [];

    /// <summary>The award for a rank in this week's ranking of battles against the town (PvE).</summary>
    public static IReadOnlyList<Msg.Award> GetPveRankAwards(int rank) =>
        PveRankData.Datas.FirstOrDefault(row => row.Begin <= rank && rank <= row.End)?.Awards ?? [];

    /// <summary>
    /// The outfit of a season, the lowest tier that gets it, and the number of wins that it also requires. If there is none, the outfit
    /// is 0 and the tier is the first one without a row.
    /// </summary>
    public static void GetRankSeasonSkinAward(uint season, out uint dan, out uint skinId, out uint winCnt)
    {
        season = GetSeasonTurn(season, RankSeasons.Datas.Select(row => row.Season));
        winCnt = RankSeasons.Datas.LastOrDefault(row => row.Season == season)?.WinCount ?? 0;
        for (dan = 1; GetRankSeason(season, dan) is { } row; dan++)
        {
            if (row.Awards.FirstOrDefault(award => award.Type == Msg.ITEMTYPE.Skin) is not { } skin)
                continue;

            skinId = (uint)skin.Para[0];
            return;
        }
        skinId = 0;
    }

    // After the last season in the table, the first one is used again.
    private static uint GetSeasonTurn(uint season, IEnumerable<uint> seasonsInTable)
    {
        var last = seasonsInTable.DefaultIfEmpty().Max();
        return season == 0 || last == 0 ? season : (season - 1) % last + 1;
    }

    // If there are several rows, the last one is used.
    private static Msg.RankSeasonEvalData? GetRankSeason(uint season, uint dan) =>
        RankSeasons.Datas.LastOrDefault(row => row.Season == season && row.Cup == dan);

    /// <summary>
    /// The levels of the passport in a season, and their awards. After the last season in the table, the first one is used again.
    /// Rows for season 0 are used before the first season.
    /// </summary>
    public static IEnumerable<Msg.BattleStageLvlAwardData> GetPassportAwards(uint season)
    {
        season = GetSeasonTurn(season, PassportAwards.Datas.Select(row => row.Season));
        return PassportAwards.Datas.Where(row => row.Season == season);
    }

    /// <summary>The highest level of the passport in a season.</summary>
    public static uint GetMaxPassportLevel(uint season) => GetPassportAwards(season).Select(row => row.Lvl).DefaultIfEmpty().Max();

    /// <summary>The date in the same month on which a week of the passport begins. Weeks are counted from 1.</summary>
    public static DateOnly GetPassportWeekBegin(DateOnly day, uint week)
    {
        var days = CommonCfgInfo.UnLockBattleStageWeekTaskDays;
        var begin = week <= days.Count ? days[(int)week - 1] : week * 7 - 6;
        return new(day.Year, day.Month, (int)Math.Clamp(begin, 1, DateTime.DaysInMonth(day.Year, day.Month)));
    }
}
