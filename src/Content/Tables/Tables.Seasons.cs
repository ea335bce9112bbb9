using System.Globalization;

namespace Skirmish.Content;

// A ranked season is a calendar month; they are counted from 1.
public static partial class Tables
{
    /// <summary>The first day of ranked play; the earliest date there is when the settings name none.</summary>
    public static DateTime DateRankStartTime => DateTime.TryParseExact(
        CommonCfgInfo.RankSeasonBeginTime, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
        ? date
        : DateTime.MinValue;

    /// <summary>The first day of season 1.</summary>
    public static DateTime DateRankSeason1 => DateRankStartTime.AddDays(1 - DateRankStartTime.Day);

    /// <summary>0 before the first.</summary>
    public static uint GetSeasonAt(DateTime time) => time < DateRankSeason1
        ? 0
        : (uint)((time.Year - DateRankSeason1.Year) * 12 + time.Month - DateRankSeason1.Month + 1);

    /// <summary>Year and month of a season.</summary>
    public static string GetSeasonTimeTxt(uint season) =>
        DateRankSeason1.AddMonths((int)Math.Max(1, season) - 1).ToString("yyyy.M", CultureInfo.InvariantCulture);

    /// <summary>What a season's evaluation gives to players of a dan.</summary>
    public static IReadOnlyList<Msg.Award>? GetRankSeasonAward(uint season, uint dan) =>
        GetRankSeason(GetRankSeasonTurn(season), dan)?.EvalAwards;

    /// <summary>What a place in the survival week's list brings.</summary>
    public static IReadOnlyList<Msg.Award> GetEscapeRankAwards(int rank) =>
        SurvivalRankData.Datas.FirstOrDefault(row => row.Begin <= rank && rank <= row.End)?.Awards ?? [];

    /// <summary>And in that of the watch.</summary>
    public static IReadOnlyList<Msg.Award> GetPveRankAwards(int rank) =>
        PveRankData.Datas.FirstOrDefault(row => row.Begin <= rank && rank <= row.End)?.Awards ?? [];

    /// <summary>
    /// The skin of a season, the lowest dan that earns it and the wins it takes besides. A skin of 0 means that there is none;
    /// the dan is then the first one without a row.
    /// </summary>
    public static void GetRankSeasonSkinAward(uint season, out uint dan, out uint skinId, out uint winCnt)
    {
        season = GetRankSeasonTurn(season);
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

    // After the last season of the table the first one comes again.
    private static uint GetRankSeasonTurn(uint season)
    {
        var last = RankSeasons.Datas.Select(row => row.Season).DefaultIfEmpty().Max();
        return season == 0 || last == 0 ? season : (season - 1) % last + 1;
    }

    // The last row counts here.
    private static Msg.RankSeasonEvalData? GetRankSeason(uint season, uint dan) =>
        RankSeasons.Datas.LastOrDefault(row => row.Season == season && row.Cup == dan);

    /// <summary>The passport's levels in a season, each with what it brings. After the last season of the table they come again.</summary>
    public static IEnumerable<Msg.BattleStageLvlAwardData> GetPassportAwards(uint season)
    {
        var last = PassportAwards.Datas.Select(row => row.Season).DefaultIfEmpty().Max();
        return season == 0 || last == 0 ? [] : PassportAwards.Datas.Where(row => row.Season == (season - 1) % last + 1);
    }

    /// <summary>What it takes to come there from the level below; null where there is no such level.</summary>
    public static Msg.BattleStageLvlData? GetPassportLevel(uint level) => PassportLevels.Datas.FirstOrDefault(row => row.Lvl == level);

    /// <summary>The day of its month on which a week of the passport begins, counted from 1.</summary>
    public static DateOnly GetPassportWeekBegin(DateOnly day, uint week)
    {
        var days = CommonCfgInfo.UnLockBattleStageWeekTaskDays;
        var begin = week <= days.Count ? days[(int)week - 1] : week * 7 - 6;
        return new(day.Year, day.Month, (int)Math.Clamp(begin, 1, DateTime.DaysInMonth(day.Year, day.Month)));
    }
}
