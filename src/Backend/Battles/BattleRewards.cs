namespace Skirmish.Backend;

/// <summary>
/// The coins and medals that a player gets for a battle. The first win of a day doubles them, and only half of it counts towards the weekly
/// limits.
/// </summary>
/// <param name="Money">The total, including the two bonuses.</param>
/// <param name="TeamBonus">The bonus for playing in a team, before doubling.</param>
/// <param name="KillBonus">The bonus for kills in free-for-all battles, before doubling.</param>
internal sealed record BattleRewards(uint Money, uint TeamBonus, uint KillBonus, uint Medals)
{
    public const uint WeekMedals = 150;

    private const uint TeamMoney = 10;

    // Battles against the computer have no winner: the reward depends on the score.
    private const uint MinPveMoney = 20;
    private const uint MaxPveMoney = 120;
    private const uint PointsPerCoin = 15;

    public static uint WeekMoney => Tables.GlobalCfgInfo.EvalWeekMoneyLimit;

    public static BattleRewards Of(BattleOutcome outcome, BattleBook book)
    {
        if (!outcome.Counts)
            return new(0, 0, 0, 0);

        var teamBonus = outcome.Stat.TeamPlayerNum > 1 ? TeamMoney : 0;
        var killBonus = outcome.Mode == Msg.PVPMODE.ModeEscapeKill ? outcome.Stat.KillNum * Tables.CommonCfgInfo.EscapeSingleKillMoney : 0;
        var money = Math.Min(MoneyFor(outcome) + teamBonus + killBonus, Remaining(WeekMoney, book.WeekMoney));
        var medals = Math.Min(outcome.Won ? 4u : 2, Remaining(WeekMedals, book.WeekMedals));
        book.WeekMoney += money;
        book.WeekMedals += medals;
        var factor = outcome.IsFirstWin ? 2u : 1;
        return new(money * factor, Math.Min(teamBonus, money), Math.Min(killBonus, money), medals * factor);
    }

    public IEnumerable<Msg.Award> Awards =>
        from award in new[] { (Type: Msg.ITEMTYPE.Money, Count: Money), (Type: Msg.ITEMTYPE.Medal, Count: Medals) }
        where award.Count > 0
        select new Msg.Award { Type = award.Type, Para = { (int)award.Count } };

    public static uint Remaining(uint limit, uint used) => limit - Math.Min(limit, used);

    // Modes that cost a ticket pay more.
    private static uint MoneyFor(BattleOutcome outcome) => (outcome.Mode, outcome.Camp.WinType) switch
    {
        (Msg.PVPMODE.ModeEscapeKill, _) => 120 - Math.Min(outcome.Camp.Rank, 9) * 10,
        (Msg.PVPMODE.Pve, _) => Math.Min(MinPveMoney + outcome.Stat.Score / PointsPerCoin, MaxPveMoney),
        (_, Msg.WINTYPE.Win) => 60,
        (_, Msg.WINTYPE.Draw) => 40,
        _ => 30,
    };
}
