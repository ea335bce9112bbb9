namespace Skirmish.Battle;

/// <summary>The statistic on which a title is based, and the unit in which it is counted.</summary>
public sealed record TitleStatistic(Func<BattlePlayer, long> Read, long Unit = 1)
{
    private const uint FewestDeaths = 28;
    private const long Second = 1000;
    private const long DisplayedDamage = FixedMath.One / GameCommon.DamageDisplayFactor;

    /// <summary>The player with the lowest number wins.</summary>
    public bool LowestFirst { get; private init; }

    public long CountOf(BattlePlayer player) => Read(player) / Unit;

    /// <summary>Returns null for titles that cannot be earned. The titles 30 to 37 use the same statistics as 2 to 9.</summary>
    public static TitleStatistic? Find(uint titleId) => titleId switch
    {
        PlayerBattleTitleBase.MvpId => new(player => player.Score, FixedMath.One),
        2 or 30 => new(player => player.Stat.AssistNumber),
        3 or 31 => new(player => player.Stat.PlayerDamage, DisplayedDamage),
        4 or 32 => new(player => player.Stat.Suffer, DisplayedDamage),
        5 or 33 => new(player => player.Stat.PlayerCure, DisplayedDamage),
        6 or 34 => new(player => player.Stat.MaxComboKill),
        7 or 35 => new(player => player.Stat.UltimateSkillCastCnt),
        8 or 36 => new(player => player.Stat.KillNumber),
        9 or 37 => new(player => player.Stat.SingleKill),
        10 => new(player => player.Stat.GetStatValue(Msg.CONDTYPE.HookEnemy)),
        11 => new(player => player.Stat.GetStatValue(Msg.CONDTYPE.HookCrystal)),
        12 => new(player => player.Stat.GetStatValue(Msg.CONDTYPE.KillRugbyEnemy)),
        13 => new(player => player.Stat.ModeStat.Rugby_HoldTimeMs, Second),
        14 => new(player => player.Stat.ModeStat.Football_KickTimeMs, Second),
        15 => new(player => player.Stat.GetStatValue(Msg.CONDTYPE.FootBall)),
        16 or 18 or 20 => new(player => player.Stat.ModeStat.Area_StayTimeMs, Second),
        17 or 19 or 21 => new(player => player.Stat.ModeStat.Area_FightKillCnt),
        22 => new(player => player.Stat.ModeStat.Flag_KillCnt),
        23 => new(player => player.Stat.GetStatValue(Msg.CONDTYPE.BackFlag)),
        24 => new(player => player.Stat.ModeStat.Robbery_MaxScore),
        25 => new(player => player.Stat.ModeScore),
        26 => new(player => player.Stat.MonsterDamage, FixedMath.One),
        27 => new(player => player.Stat.BuildingDamage, FixedMath.One),
        FewestDeaths => new(player => player.Stat.DeathNumber) { LowestFirst = true },
        29 => new(player => player.Stat.ModeStat.Kill_CarryTimeMs, Second),
        _ => null,
    };
}
