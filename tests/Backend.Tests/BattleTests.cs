/*
 * Checks battle rewards by playing them out with one simulated player against a server in the same
 * process. Each test fights through the DailyPlayer, then compares the battle's result with the
 * progress that the client's singletons hold, such as SelfPlayerInfo and RoleDataMgr. Calling
 * RestartClient and reading the same values again shows that they also come back from the server's
 * account. Limits that depend on time are reached by moving the server's clock, not by waiting.
 */
using Skirmish.Lobby;

namespace Skirmish.Backend.Tests;

/// <summary>The rewards of battles: correct, granted once, and still there after a restart.</summary>
public sealed class BattleTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly DailyPlayer _pip;

    public BattleTests()
    {
        // Set before the player is created, so that its whole history is dated in one zone and day
        // and week limits do not depend on the machine.
        _host.Server.Calendar.Zone = TimeZoneInfo.Utc;
        _pip = new(_host, "pip");
    }

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    /// <summary>
    /// Looked up by id on each access, because RestartClient may leave an object that was fetched
    /// earlier out of date.
    /// </summary>
    private RoleData Fighter => RoleDataMgr.Instance.GetRoleDataById(_pip.Account.Login.Role.Roles[0].Id)!;

    // The values that the game displays.
    private string DisplayedProgress =>
        $"{Self.GetAttrValue(PlayerAttrType.Money)} coins, "
        + $"level {Self.GetAttrValue(PlayerAttrType.Level)} + {Self.GetAttrValue(PlayerAttrType.Exp)}, "
        + $"fighter {Fighter.Lv} + {Fighter.Exp}, passport {BattlePassportMgr.Instance.CurLv} + {BattlePassportMgr.Instance.CurMedalCnt}, "
        + $"league {Self.PlayerInfo.MedalCount}, first win {Self.FirstWin}, {Self.PlayerInfo.RoundCount} battles, "
        + $"charm slots {RuneDataMgr.Instance.PlaceCount}";

    /// <summary>
    /// Battle 1 is the only defeat. Even battles are ranked and odd ones normal, so both modes and
    /// both outcomes pass through the same checks.
    /// </summary>
    [Fact]
    public void The_displayed_rewards_of_a_battle_match_the_servers_account()
    {
        for (var battle = 0; battle < 12; battle++)
        {
            // These must be copied before the fight, since the same properties show the new values
            // afterwards.
            var (money, level, exp, score) = (Self.GetAttrValue(PlayerAttrType.Money), Fighter.Lv, Fighter.Exp, Self.PlayerInfo.MedalCount);
            _pip.Fight(won: battle != 1, battle % 2 == 0 ? Msg.PVPMODE.ModeRank : Msg.PVPMODE.Normal);

            var (shown, result) = (_pip.LastBattle!, _pip.LastBattle!.Result);
            Assert.Equal(battle == 0, shown.IsFirstWin);
            Assert.Equal(money + shown.CountOf(Msg.ITEMTYPE.Money), Self.GetAttrValue(PlayerAttrType.Money));
            // GetStartLvExp calculates backwards: from the new level and experience and the
            // awarded amount it must arrive at the state before the battle, even if the fighter
            // has gained a level in between.
            Assert.Equal((level, exp), RoleData.GetStartLvExp(Fighter.Lv, Fighter.Exp, result.RoleExpChange[0].AwardExp));
            Assert.Equal(score + result.MMRChangeOne + result.MMRCupAdd + result.MMRAward, Self.PlayerInfo.MedalCount);
            Assert.Equal(score, shown.PreMMRValue);

            var progress = DisplayedProgress;
            _pip.RestartClient();
            Assert.Equal(progress, DisplayedProgress);
        }
        // Without a gained level and a gained rank, the loop would not have tested the
        // calculations across those boundaries.
        Assert.True(Fighter.Lv > 1);
        Assert.True(Self.PlayerInfo.DanLv > 1);
    }

    [Fact]
    public void Last_One_Up_counts_winning_streaks_and_weekly_wins()
    {
        // Two wins, a defeat and a win: the longest streak stays 2 although the current one is 1,
        // and the wins of the week add up to 3.
        foreach (var won in (bool[])[true, true, false, true])
            _pip.Fight(won, Msg.PVPMODE.ModeEscapeKill);
        _pip.RestartClient();
        Assert.Equal((2u, 3u), (Self.PlayerInfo.MaxWiningEscapeStreak, Self.PlayerInfo.MaxWiningEscapeWeek));
    }

    [Fact]
    public void The_weekly_limit_of_coins_is_reset_on_Monday()
    {
        // LastBattle is null before the first fight, so the pattern fails and the loop starts.
        // Later it compares the coins earned this week with the limit.
        while (_pip.LastBattle is not { Result: var result } || result.EvalWeekMoney < result.EvalWeekMoneyLimit)
            _pip.Fight(won: true);
        // The battle that reaches the limit may still have paid coins, so only the next one must
        // pay none.
        _pip.Fight(won: true);
        Assert.Equal(0, _pip.LastBattle.CountOf(Msg.ITEMTYPE.Money));

        // Seven days contain exactly one Monday, whatever day the test runs on. They also start a
        // new day, so the first win is available again.
        _host.Server.ClockOffset += 7 * 86400;
        _pip.RestartClient();
        _pip.Fight(won: true);
        Assert.True(_pip.LastBattle.IsFirstWin);
        Assert.Equal(120, _pip.LastBattle.CountOf(Msg.ITEMTYPE.Money));
    }

    [Fact]
    public void A_season_grants_its_outfit_once_and_ends_with_an_award_and_a_lower_rank()
    {
        // Summed over the whole climb to rank 5, so an outfit that is granted again at a later win
        // would make this 2.
        var outfits = 0;
        while (Self.PlayerInfo.DanLv < 5)
        {
            _pip.Fight(won: true, Msg.PVPMODE.ModeRank);
            outfits += _pip.LastBattle!.Result.SeasonAwards.Count;
        }
        Assert.Equal(1, outfits);

        // Read before the clock moves, because both properties refer to the running season.
        var (season, wins) = (Self.PlayerInfo.CurrentSeason, Self.PlayerInfo.CurSeasonInfo!.WinCnt);
        var money = Self.GetAttrValue(PlayerAttrType.Money);
        _host.Server.ClockOffset += 31 * 86400;
        // The client stays connected here, so the new season has to reach it without another
        // login.
        _host.Run(0.5);
        Assert.Equal(season + 1, Self.PlayerInfo.CurrentSeason);
        Assert.Equal(Tables.GetDan(5)!.SeasonResetScore, Self.PlayerInfo.MedalCount);
        Assert.Equal(money + 1000, Self.GetAttrValue(PlayerAttrType.Money));
        Assert.Equal(wins, Self.PlayerInfo.SeasonInfos.First(info => info.Season == season).WinCnt);

        // A second login in the new season must not lower the score or apply the reset again.
        _pip.RestartClient();
        Assert.Equal(Tables.GetDan(5)!.SeasonResetScore, Self.PlayerInfo.MedalCount);
    }

    [Fact]
    public void The_outfit_of_a_season_is_kept_for_players_who_have_lost_its_rank_again()
    {
        Tables.GetRankSeasonSkinAward(Self.PlayerInfo.CurrentSeason, out var dan, out var outfit, out var wins);
        // One point below the rank's score, so that the next win reaches the rank, while the
        // required number of wins is still missing.
        _pip.Account.Login.Stat.MMR = Tables.GetDan(dan)!.Score - 1;
        Assert.Equal(0, Fight(won: true));
        // Continues until the player is at least two ranks below the required one, which leaves
        // room for the wins that follow.
        while (Self.PlayerInfo.DanLv >= dan - 1)
            Assert.Equal(0, Fight(won: false));
        // Each round adds one win but two defeats, so the count of wins grows while the rank stays
        // low. It stops one win short of the requirement.
        while (Self.PlayerInfo.CurSeasonInfo!.WinCnt < wins - 1)
        {
            Assert.Equal(0, Fight(won: true));
            Fight(won: false);
            Fight(won: false);
        }
        // Tuple elements are evaluated from left to right, so the rank is read after the deciding
        // fight.
        Assert.Equal((1, true), (Fight(won: true), Self.PlayerInfo.DanLv < dan));
        Assert.Equal(1, ItemStorage.Of(Msg.ITEMTYPE.Skin)!.Count((int)outfit));

        int Fight(bool won)
        {
            _pip.Fight(won, Msg.PVPMODE.ModeRank);
            return _pip.LastBattle!.Result.SeasonAwards.Count;
        }
    }

    public void Dispose()
    {
        _pip.Dispose();
        _host.Dispose();
    }
}
