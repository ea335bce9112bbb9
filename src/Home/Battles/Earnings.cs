namespace Skirmish.Home;

/// <summary>The coins and medals of a battle. The first win of a day doubles them, and doesn't fill the pockets of the week.</summary>
/// <param name="Money">All of it, with what follows.</param>
/// <param name="ForCompany">Of that, before it was doubled: for coming together.</param>
/// <param name="ForKills">Of that: for those sent to bed, where only one stays up.</param>
internal sealed record Earnings(uint Money, uint ForCompany, uint ForKills, uint Medals)
{
    public const uint WeekMedals = 150;

    private const uint Company = 10;

    // A watch has no winner. It is worth more the more one did for it.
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

    /// <summary>What still fits in.</summary>
    public static uint Room(uint limit, uint filled) => limit - Math.Min(limit, filled);

    // Battles that cost a ticket are worth it.
    private static uint MoneyFor(Fight fight) => (fight.Mode, fight.Camp.WinType) switch
    {
        (Msg.PVPMODE.ModeEscapeKill, _) => 120 - Math.Min(fight.Camp.Rank, 9) * 10,
        (Msg.PVPMODE.Pve, _) => Math.Min(LeastForWatch + fight.Stat.Score / PointsForButton, MostForWatch),
        (_, Msg.WINTYPE.Win) => 60,
        (_, Msg.WINTYPE.Draw) => 40,
        _ => 30,
    };
}
