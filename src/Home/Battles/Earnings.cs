namespace Skirmish.Home;

/// <summary>
/// The coins and medals that a player gets for a battle. The first win of a day doubles them, and only half of it counts towards the weekly
/// limits.
/// </summary>
/// <param name="Money">The total, including the two bonuses.</param>
/// <param name="ForCompany">The bonus for playing in a team, before doubling.</param>
/// <param name="ForKills">The bonus for kills in Last One Up, before doubling.</param>
internal sealed record Earnings(uint Money, uint ForCompany, uint ForKills, uint Medals)
{
    public const uint WeekMedals = 150;

    private const uint Company = 10;

    // Battles against the computer have no winner: the reward depends on the score.
    private const uint LeastForWatch = 20;
    private const uint MostForWatch = 120;
    private const uint PointsForButton = 15;

    public static uint WeekMoney => Tables.GlobalCfgInfo.EvalWeekMoneyLimit;

    public static Earnings Of(Fight fight, BattleBook book)
    {
        if (!fight.Counts)
            return new(0, 0, 0, 0);

        var company = fight.Stat.TeamPlayerNum > 1 ? Company : 0;
        var kills = fight.Mode == Msg.PVPMODE.ModeEscapeKill ? fight.Stat.KillNum * Tables.CommonCfgInfo.EscapeSingleKillMoney : 0;
        var money = Math.Min(MoneyFor(fight) + company + kills, Room(WeekMoney, book.WeekMoney));
        var medals = Math.Min(fight.Won ? 4u : 2, Room(WeekMedals, book.WeekMedals));
        book.WeekMoney += money;
        book.WeekMedals += medals;
        var times = fight.IsFirstWin ? 2u : 1;
        return new(money * times, Math.Min(company, money), Math.Min(kills, money), medals * times);
    }

    public IEnumerable<Msg.Award> Awards =>
        from award in new[] { (Type: Msg.ITEMTYPE.Money, Count: Money), (Type: Msg.ITEMTYPE.Medal, Count: Medals) }
        where award.Count > 0
        select new Msg.Award { Type = award.Type, Para = { (int)award.Count } };

    public static uint Room(uint limit, uint filled) => limit - Math.Min(limit, filled);

    // Modes that cost a ticket pay more.
    private static uint MoneyFor(Fight fight) => (fight.Mode, fight.Camp.WinType) switch
    {
        (Msg.PVPMODE.ModeEscapeKill, _) => 120 - Math.Min(fight.Camp.Rank, 9) * 10,
        (Msg.PVPMODE.Pve, _) => Math.Min(LeastForWatch + fight.Stat.Score / PointsForButton, MostForWatch),
        (_, Msg.WINTYPE.Win) => 60,
        (_, Msg.WINTYPE.Draw) => 40,
        _ => 30,
    };
}
