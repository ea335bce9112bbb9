/*
 * Adds one battle's outcome to the counters and records on a player's card, and to the role times
 * and season book kept beside them. AddBattle is the way in: it updates the numbers common to all
 * battles, then branches on the mode for ranked, escape and PvE numbers. Everything is changed in
 * place and nothing marks a battle as counted, so a second call with the same outcome counts it
 * twice. Records are raised after the counters they depend on.
 */
using Google.Protobuf.Collections;

namespace Skirmish.Backend;

/// <summary>Updates the battle statistics on a player's card.</summary>
internal static class Statistics
{
    /// <summary>
    /// Key in the LegendaryKill map. A battle without an entry for it adds 0.
    /// </summary>
    private const uint TripleKill = 3;

    public static void AddBattle(Account account, BattleBook book, BattleOutcome outcome)
    {
        var (stat, result) = (account.Login.Stat, outcome.Stat);
        CountBattle(stat, outcome);
        // The account keeps the running seconds of each role, the card only the leader. With no
        // times at all, the card keeps its old values.
        if (AddRoleTimes(account.RoleTimes, result.Roles) is { } role)
            (stat.MostUsedRole, stat.MostUsedRoleTime) = role;
        // Recounted from the lists rather than incremented, so repeating it does no harm.
        CountBelongings(account.Login);
        Roles.SetLastRole(account.Login, result.LastRoleId);
        switch (outcome.Mode)
        {
            case Msg.PVPMODE.ModeRank:
                CountRanked(stat, book, outcome);
                break;
            case Msg.PVPMODE.ModeEscapeKill:
                CountEscape(account, outcome);
                break;
            case Msg.PVPMODE.Pve:
                stat.PveCnt++;
                // BeginWeek clears the weekly best but not the overall one: with bests of 500 and
                // 900, a score of 700 gives 700 and 900.
                stat.PveWeekScore = Math.Max(stat.PveWeekScore, result.Score);
                stat.PveMaxScore = Math.Max(stat.PveMaxScore, result.Score);
                break;
        }
    }

    /// <summary>The card also shows the numbers of fighters and outfits.</summary>
    public static void CountBelongings(Msg.CSRspLogin login) =>
        (login.Stat.RoleCnt, login.Stat.SkinCnt) = (FightersOf(login), OutfitsOf(login));

    /// <summary>Does not count fighters on trial.</summary>
    public static uint FightersOf(Msg.CSRspLogin login) => (uint)(login.Role?.Roles.Count(role => role.ExperienceEndTime == 0) ?? 0);
    public static uint OutfitsOf(Msg.CSRspLogin login) => (uint)(login.SkinList?.Items.Count(skin => skin.ExperienceEndTime == 0) ?? 0);

    /// <summary>Resets the scores of the weekly challenges.</summary>
    public static void BeginWeek(Msg.CSDTStat stat) => (stat.EscapeMvpCnt, stat.PveWeekScore) = (0, 0);

    // Includes battles in custom rooms, because the card shows all battles.
    private static void CountBattle(Msg.CSDTStat stat, BattleOutcome outcome)
    {
        var result = outcome.Stat;
        stat.CompetitionCnt++;
        stat.CompetitionWinCnt += outcome.Won ? 1u : 0;
        // A battle without a winner leaves the streak alone: two wins, a draw and a win make 3.
        if (outcome.HasWinner)
            stat.WinningStreak = outcome.Won ? stat.WinningStreak + 1 : 0;
        stat.MaxWiningStreak = Math.Max(stat.MaxWiningStreak, stat.WinningStreak);
        stat.MvpCnt += outcome.IsBest ? 1u : 0;
        stat.ThreeKillCnt += result.LegendaryKill.GetValueOrDefault(TripleKill);
        stat.MaxKillCnt = Math.Max(stat.MaxKillCnt, result.KillNum);
        stat.MaxAssistKill = Math.Max(stat.MaxAssistKill, result.AssistKillNum);
        stat.MaxKillStreak = Math.Max(stat.MaxKillStreak, result.MaxKillStreakNum);
        AddBattle(stat.MapStat, outcome);
    }

    private static void CountEscape(Account account, BattleOutcome outcome)
    {
        var stat = account.Login.Stat;
        stat.EscapeCnt++;
        stat.EscapeMvpCnt += outcome.Won ? 1u : 0;
        stat.EscapeTotalMvpCnt += outcome.Won ? 1u : 0;
        // The running streak is stored in the account, and the card gets only its maximum.
        account.EscapeStreak = outcome.Won ? account.EscapeStreak + 1 : 0;
        stat.MaxWiningEscapeStreak = Math.Max(stat.MaxWiningEscapeStreak, account.EscapeStreak);
        // Needs the weekly count raised above. BeginWeek sets that count back to 0, while this
        // record stays.
        stat.MaxWiningEscapeWeek = Math.Max(stat.MaxWiningEscapeWeek, stat.EscapeMvpCnt);
        stat.EscapeKillCnt += outcome.Stat.KillNum;
        stat.EscapeMaxKillCnt = Math.Max(stat.EscapeMaxKillCnt, outcome.Stat.KillNum);
    }

    private static void CountRanked(Msg.CSDTStat stat, BattleBook book, BattleOutcome outcome)
    {
        stat.RankWinningStreak = outcome.Won ? stat.RankWinningStreak + 1 : 0;
        stat.RankMaxWiningStreak = Math.Max(stat.RankMaxWiningStreak, stat.RankWinningStreak);
        stat.RankMvpCnt += outcome.IsBest ? 1u : 0;
        stat.RankThreeKillCnt += outcome.Stat.LegendaryKill.GetValueOrDefault(TripleKill);
        AddBattle(stat.RankMapStat, outcome);

        // The role times here belong to the season's entry, so the ranked favourite can differ
        // from the overall one. Settlement enters the season before this call, because CurSeason
        // selects the entry.
        var season = HallOfFame.AddBattle(book, stat.CurSeason, outcome);
        if (AddRoleTimes(season.RoleTimes, outcome.Stat.Roles) is { } role)
            (stat.RankMostUsedRole, stat.RankMostUsedRoleTime) = role;
    }

    private static void AddBattle(RepeatedField<Msg.CSDTMapStat> games, BattleOutcome outcome)
    {
        // The first battle of a game type creates its entry. Either way, game is set afterwards.
        if (games.FirstOrDefault(game => game.MapType == outcome.Game) is not { } game)
            games.Add(game = new() { MapType = outcome.Game });
        game.CompetitionCnt++;
        game.CompetitionWinCnt += outcome.Won ? 1u : 0;
    }

    /// <returns>The role with the longest total time. Null if there is none.</returns>
    private static (uint Role, uint Seconds)? AddRoleTimes(MapField<uint, uint> times, IEnumerable<Msg.CSDTRoleStat> roles)
    {
        // Roles missing from the tables are skipped. With times of 100 for role 1 and 80 for role
        // 2, another 50 for role 2 returns (2, 130).
        foreach (var role in roles.Where(role => Tables.GetRoleInfo(role.Id) != null))
            times[role.Id] = times.GetValueOrDefault(role.Id) + role.UseTime;
        // MaxBy would throw on an empty map.
        if (times.Count == 0)
            return null;
        var (most, seconds) = times.MaxBy(role => role.Value);
        return (most, seconds);
    }
}
