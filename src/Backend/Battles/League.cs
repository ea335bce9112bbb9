namespace Skirmish.Backend;

/// <summary>Ranked play: the score that rises and falls, and the tiers that it reaches. Each season starts with a lower score.</summary>
internal static class League
{
    private const int WinPoints = 24;
    private const int LossPoints = -16;
    private const uint MvpBonus = 5;

    // Below this tier, players lose less and win more.
    private const uint FirstRegularTier = 4;

    /// <param name="Change">For winning or losing.</param>
    /// <param name="TierBonus">The bonus for a win in a low tier.</param>
    public readonly record struct Points(int Change, uint TierBonus, uint MvpBonus);

    /// <summary>False if the score is from an earlier season: the player has not logged in since it ended.</summary>
    public static bool IsIn(Msg.CSDTStat stat, uint season) => stat.SeasonInfo.Count == 0 || stat.SeasonInfo.ContainsKey(season);

    /// <summary>Starts the current season for the player, if they have not played in it yet.</summary>
    public static void EnterSeason(Msg.CSDTStat stat)
    {
        if (stat.SeasonInfo.ContainsKey(stat.CurSeason))
            return;
        var score = stat.SeasonInfo.Count > 0 ? Tables.GetDan(TierOf(stat.MMR))?.SeasonResetScore ?? 0 : stat.MMR;
        CopySeason(stat, new() { MMR = score });
        stat.SeasonInfo[stat.CurSeason] = new() { MaxMMR = stat.MMR };
    }

    /// <summary>Restores the player's standing from before a change of season that has been undone.</summary>
    public static void Restore(Msg.CSDTStat stat, Msg.CSDTStat previous)
    {
        CopySeason(stat, previous);
        stat.SeasonInfo.Clear();
        stat.SeasonInfo.Add(previous.SeasonInfo);
    }

    /// <summary>The player must have entered the season before.</summary>
    public static Points AddBattle(Msg.CSDTStat stat, BattleOutcome outcome)
    {
        if (!outcome.IsRanked)
            return default;

        var tiersBelow = FirstRegularTier - Math.Min(FirstRegularTier, TierOf(stat.MMR));
        var change = outcome switch
        {
            { Won: true } => WinPoints,
            { Camp.WinType: Msg.WINTYPE.Fail } => Math.Max(LossPoints + (int)tiersBelow * 4, -(int)stat.MMR),
            _ => 0,
        };
        var points = new Points(change, outcome.Won ? tiersBelow * 3 : 0, outcome.IsBest ? MvpBonus : 0);
        SetScore(stat, (uint)(stat.MMR + change) + points.TierBonus + points.MvpBonus);
        var season = stat.SeasonInfo[stat.CurSeason];
        season.MaxMMR = Math.Max(season.MaxMMR, stat.MMR);
        season.CompetitionCnt++;
        season.CompetitionWinCnt += outcome.Won ? 1u : 0;
        return points;
    }

    /// <summary>The awards for the highest tier that the player reached in a season. Empty if they did not play in it.</summary>
    public static IReadOnlyList<Msg.Award> AwardsOf(Msg.CSDTStat stat, uint season) =>
        stat.SeasonInfo.GetValueOrDefault(season) is { CompetitionCnt: > 0, MaxMMR: var score }
            ? Tables.GetRankSeasonAward(season, TierOf(score)) ?? [] : [];

    /// <summary>
    /// Claims the outfit of the current season. The player must have won a number of battles and reached a certain tier, but may have lost
    /// that tier again.
    /// </summary>
    /// <returns>Null if the player has not earned it yet, or already has it.</returns>
    public static Msg.Award? TakeOutfit(Msg.CSDTStat stat, BattleBook book)
    {
        Tables.GetRankSeasonSkinAward(stat.CurSeason, out var tier, out var outfit, out var wins);
        if (outfit == 0 || book.OutfitSeason == stat.CurSeason
            || stat.SeasonInfo.GetValueOrDefault(stat.CurSeason) is not { } season
            || TierOf(season.MaxMMR) < tier || season.CompetitionWinCnt < wins)
            return null;
        book.OutfitSeason = stat.CurSeason;
        return new() { Type = Msg.ITEMTYPE.Skin, Para = { (int)outfit } };
    }

    public static uint TierOf(uint score) =>
        Tables.Dans.Datas.Where(dan => dan.Score <= score).Select(dan => dan.Cup).DefaultIfEmpty(1u).Max();

    // Copies all values that are counted per season.
    private static void CopySeason(Msg.CSDTStat stat, Msg.CSDTStat source)
    {
        SetScore(stat, source.MMR);
        (stat.RankMvpCnt, stat.RankThreeKillCnt) = (source.RankMvpCnt, source.RankThreeKillCnt);
        (stat.RankMaxWiningStreak, stat.RankWinningStreak) = (source.RankMaxWiningStreak, source.RankWinningStreak);
        (stat.RankMostUsedRole, stat.RankMostUsedRoleTime) = (source.RankMostUsedRole, source.RankMostUsedRoleTime);
        stat.RankMapStat.Clear();
        stat.RankMapStat.Add(source.RankMapStat);
    }

    private static void SetScore(Msg.CSDTStat stat, uint score) =>
        (stat.MMR, stat.MaxMMR, stat.Cup) = (score, Math.Max(stat.MaxMMR, score), TierOf(score));
}
