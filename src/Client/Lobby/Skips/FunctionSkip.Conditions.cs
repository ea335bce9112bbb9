using static Msg.CONDTYPE;

namespace Skirmish.Client;

/// <content>Maps the conditions of tasks to the screens where they can be fulfilled.</content>
public static partial class FunctionSkip
{
    // Page numbers in the shop, the passport, the clan and the rewards screens.
    private const int TodayPage = 0, RolePage = 1, SkinPage = 2;
    private const int PassportAwards = 0, PassportTasks = 1, ClanAwards = 3, ClanShop = 4, SharePage = 5;

    // The screens for the mode digits of a condition, in order of preference.
    private static readonly (int Digit, eFunSkipType Type)[] Games =
    [
        (0, eFunSkipType.QuickGame), (1, eFunSkipType.RankingMatch), (2, eFunSkipType.EscapeMatch), (3, eFunSkipType.PVE),
        (5, eFunSkipType.NewPvp), (6, eFunSkipType.Pvp5v5),
    ];

    /// <summary>
    /// Opens the screen where the condition of a task can be fulfilled. Returns false if there is none, for example because only time has
    /// to pass.
    /// </summary>
    /// <param name="exec">False only checks whether there is such a screen.</param>
    public static bool SkipTo(bool exec, Msg.Cond cond) => Find(cond) is var (type, args) && SkipToImpl(exec, type, args);

    /// <summary>Opens the room of a game mode. Each decimal digit of the number stands for an accepted mode.</summary>
    /// <param name="exec">False only checks whether the room can be opened.</param>
    public static bool SkipToGame(bool exec, int mode) => FindGame(mode) is var (type, args) && SkipToImpl(exec, type, args);

    private static (eFunSkipType Type, int[] Args)? Find(Msg.Cond cond) => cond.Modes is { } modes ? FindGame(modes) : cond.Type switch
    {
        CompetitionCnt or WinPvp or ChallengePvp or JoinTeam or Mvp or CumulativeUltimateSkill or UltimateSkill or CumulativeSkill
            or Msg.CONDTYPE.Skill or UseTypeRole or CumulativeUseBloodBottle or Accelerate or ChallengeMapPvp or WinMapPvp or RoleWinMapPvp
            or SkinChallengeMapPvp or SkinWinMapPvp or AreaKill or AreaOccupy or FlagKill or BackFlag or FootBall or Flag
            or KillRugbyEnemy or Rugby or HookEnemy or HookCrystal or PickCrystal or KillBuffEnemy or SkillFootball
            or ElectrocutionEnemy => (eFunSkipType.QuickGame, []),
        Mmr or ReachCup => (eFunSkipType.RankingMatch, []),
        EscapeMvpZeroThreeLevelSkill or EscapeDeathKill => (eFunSkipType.EscapeMatch, []),
        PveReachCountRank => (eFunSkipType.PVE, []),
        CorpsContribute => (eFunSkipType.NewPvp, []),

        CumulativeConsumeDiamond or CumulativeConsumeMoney or BuyBox or BuySoulCrystal => (eFunSkipType.Mall, [TodayPage]),
        Charge or BuyVip or ReachVipLevel or BuyMonthCard => (eFunSkipType.Mall, [PaidPage]),
        GetRole or GetCountRole or OwnCountRole => (eFunSkipType.Mall, [RolePage]),
        GetSkin or GetCountSkin or OwnCountSkin or PieceBuySkin => (eFunSkipType.Mall, [SkinPage]),

        UpgradeCrystal or OwnCountLevelCrystal or ConsumeMoneyUpgradeCrystal => (eFunSkipType.Rune, []),
        OwnCountLevelRole or ConsumeCountSoulCrystal => (eFunSkipType.Role, []),
        FollowPlayer or OwnCountFollower => (eFunSkipType.Friends, []),
        Share => (eFunSkipType.Share, []),
        Achievement when AchievementMgr.Instance.GetAwardCnt(onlyAchi: true) > 0 => (eFunSkipType.Achievement, []),
        ReachBattleStageLevel or UpgradeCountBattleStage or BuyCountBattleStageLevel
            or ConsumeDiamondBuyBattleStageLevel => (eFunSkipType.BattlePassport, [PassportAwards]),
        OwnCountMedal or FinishCountBattleStageTask => (eFunSkipType.BattlePassport, [PassportTasks]),
        JoinCorps => (eFunSkipType.Corps, []),
        GetCorpsWeekAward when CorpsManager.Instance.IsInCorps => (eFunSkipType.Corps, [ClanAwards]),
        BuyCorpsGoods when CorpsManager.Instance.IsInCorps => (eFunSkipType.Corps, [ClanShop]),
        _ => null,
    };

    // Prefers modes that are unlocked.
    private static (eFunSkipType, int[])? FindGame(int mode)
    {
        var types = Games.Where(game => $"{mode}".Contains((char)('0' + game.Digit))).Select(game => game.Type).ToList();
        return types.Count == 0 ? null : (types.Find(type => SkipToImpl(exec: false, type)) is not 0 and var open ? open : types[0], []);
    }
}
