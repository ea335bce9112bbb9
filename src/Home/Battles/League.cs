namespace Skirmish.Home;

/// <summary>Ranked play: the score that rises and falls, and the tiers that it reaches. Each season starts with a lower score.</summary>
internal static class League
{
    private const int Victory = 24;
    private const int Defeat = -16;
    private const uint ForTheBest = 5;

    // Below this tier, players lose less and win more.
    private const uint EasySteps = 4;

    /// <param name="Change">For winning or losing.</param>
    /// <param name="ForStep">The bonus for a win in a low tier.</param>
    public readonly record struct Points(int Change, uint ForStep, uint ForTheBest);

    /// <summary>False if the score is from an earlier season: the player has not logged in since it ended.</summary>
    public static bool IsIn(Msg.CSDTStat stat, uint season) => stat.SeasonInfo.Count == 0 || stat.SeasonInfo.ContainsKey(season);

    /// <summary>Starts the current season for the player, if they have not played in it yet.</summary>
    public static void Enter(Msg.CSDTStat stat)
    {
        if (stat.SeasonInfo.ContainsKey(stat.CurSeason))
            return;
        var score = stat.SeasonInfo.Count > 0 ? Tables.GetDan(StepOf(stat.MMR))?.SeasonResetScore ?? 0 : stat.MMR;
        Stand(stat, new() { MMR = score });
        stat.SeasonInfo[stat.CurSeason] = new() { MaxMMR = stat.MMR };
    }

    /// <summary>Restores the standing that a player had before.</summary>
    public static void GoOn(Msg.CSDTStat stat, Msg.CSDTStat before)
    {
        Stand(stat, before);
        stat.SeasonInfo.Clear();
        stat.SeasonInfo.Add(before.SeasonInfo);
    }

    public static Points Count(Msg.CSDTStat stat, Fight fight)
    {
        if (!fight.IsRanked)
            return default;

        Enter(stat);
        var easy = EasySteps - Math.Min(EasySteps, StepOf(stat.MMR));
        var change = fight switch
        {
            { Won: true } => Victory,
            { Camp.WinType: Msg.WINTYPE.Fail } => Math.Max(Defeat + (int)easy * 4, -(int)stat.MMR),
            _ => 0,
        };
        var points = new Points(change, fight.Won ? easy * 3 : 0, fight.IsBest ? ForTheBest : 0);
        SetScore(stat, (uint)(stat.MMR + change) + points.ForStep + points.ForTheBest);
        var season = stat.SeasonInfo[stat.CurSeason];
        season.MaxMMR = Math.Max(season.MaxMMR, stat.MMR);
        season.CompetitionCnt++;
        season.CompetitionWinCnt += fight.Won ? 1u : 0;
        return points;
    }

    /// <summary>The awards for the highest tier that the player reached in a season. Empty if they did not play in it.</summary>
    public static IReadOnlyList<Msg.Award> AwardsOf(Msg.CSDTStat stat, uint season) =>
        stat.SeasonInfo.GetValueOrDefault(season) is { CompetitionCnt: > 0, MaxMMR: var score }
            ? Tables.GetRankSeasonAward(season, StepOf(score)) ?? [] : [];

    /// <summary>Claims the outfit of the current season, which takes a certain tier and number of wins.</summary>
    /// <returns>Null if the player has not earned it yet, or already has it.</returns>
    public static Msg.Award? TakeOutfit(Msg.CSDTStat stat, BattleBook book)
    {
        Tables.GetRankSeasonSkinAward(stat.CurSeason, out var step, out var outfit, out var wins);
        if (outfit == 0 || book.OutfitSeason == stat.CurSeason || stat.Cup < step
            || (stat.SeasonInfo.GetValueOrDefault(stat.CurSeason)?.CompetitionWinCnt ?? 0) < wins)
            return null;
        book.OutfitSeason = stat.CurSeason;
        return new() { Type = Msg.ITEMTYPE.Skin, Para = { (int)outfit } };
    }

    public static uint StepOf(uint score) =>
        Tables.Dans.Datas.Where(dan => dan.Score <= score).Select(dan => dan.Cup).DefaultIfEmpty(1u).Max();

    // Copies all values that are counted per season.
    private static void Stand(Msg.CSDTStat stat, Msg.CSDTStat like)
    {
        SetScore(stat, like.MMR);
        (stat.RankMvpCnt, stat.RankThreeKillCnt) = (like.RankMvpCnt, like.RankThreeKillCnt);
        (stat.RankMaxWiningStreak, stat.RankWinningStreak) = (like.RankMaxWiningStreak, like.RankWinningStreak);
        (stat.RankMostUsedRole, stat.RankMostUsedRoleTime) = (like.RankMostUsedRole, like.RankMostUsedRoleTime);
        stat.RankMapStat.Clear();
        stat.RankMapStat.Add(like.RankMapStat);
    }

    private static void SetScore(Msg.CSDTStat stat, uint score) =>
        (stat.MMR, stat.MaxMMR, stat.Cup) = (score, Math.Max(stat.MaxMMR, score), StepOf(score));
}
