/*
 * Moves the server clock over the end of a month and compares the passport in the client's
 * BattlePassportMgr singleton with the server's. The constructor stops one minute before the new
 * year with an unlocked passport at level 10, and logs in again so that the client sees it. Each
 * test then adds 90 seconds to pass midnight.
 */
using Skirmish.Lobby;

namespace Skirmish.Backend.Tests;

/// <summary>A month ends while a player has the passport open.</summary>
public sealed class PassportTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly DailyPlayer _pip;

    public PassportTests()
    {
        var server = _host.Server;
        server.Calendar.Zone = TimeZoneInfo.Utc;
        // Adding the target minus Now makes Now equal to the target. The zone is UTC, so the month
        // ends exactly 60 seconds later.
        server.ClockOffset += new DateTimeOffset(2026, 12, 31, 23, 59, 0, TimeSpan.Zero).ToUnixTimeSeconds() - server.Now;
        _pip = new(_host, "pip") { ReviewsSeasons = false };
        var login = _pip.Account.Login;
        Purse.Give(login,
            new Msg.Award { Type = Msg.ITEMTYPE.Medal, Para = { 200 } }, new Msg.Award { Type = Msg.ITEMTYPE.Diamond, Para = { 2000 } });
        (login.BattleStage.UnLocked, login.BattleStage.TradeMedal) = (true, 7);
        _pip.LogInAgain();
        Assert.Equal((10u, true), (Passport.CurLv, Passport.IsHonour));
    }

    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    /// <summary>
    /// Condenses the client's passport into one comparable string. Tasks are sorted by id, so their
    /// order in the two lists does not matter.
    /// </summary>
    private static string Shown => string.Join(' ',
    [
        $"{Passport.CurLv} {Passport.CurMedalCnt} {Passport.TradeMedal} {Passport.IsHonour} {Passport.GetLvAwardsCnt(bAll: true)}",
        .. from task in Passport.Tasks.Concat(Passport.WeakTasks) orderby task.Id select $"{task.Id}:{task.CurProg}",
    ]);

    [Fact]
    public void Client_and_server_have_the_same_new_passport_before_the_last_one_is_reviewed()
    {
        _host.Server.ClockOffset += 90;
        _host.Run(() => Passport.CurLv == 1);
        _host.Run(0.2);
        // Taken before the next login, so it holds what the open client shows by itself. The login
        // then replaces it with the server's data for comparison.
        var shown = Shown;
        Assert.StartsWith("1 0 7 False 1 ", shown, StringComparison.Ordinal);
        _pip.LogInAgain();
        Assert.Equal(Shown, shown);
    }

    [Fact]
    public void A_purchase_of_passport_levels_before_midnight_does_not_apply_to_the_next_passport()
    {
        var diamonds = _pip.Account.Login.Base.Diamond;
        _host.Server.ClockOffset += 90;
        // Level 11 is what a player who still sees level 10 would ask for, but the server is
        // already in the new month. The refusal must cost no diamonds.
        Assert.NotEqual(Msg.RESULT.Success, Buy(11).ErrCode);
        Assert.Equal(diamonds, _pip.Account.Login.Base.Diamond);

        _host.Server.ClockOffset += 5;
        Assert.Equal(PassportRules.PriceOf(1, 0, 2), Assert.Single(Buy(2).BuyBattleStageLevel.Consumes));
    }

    public void Dispose()
    {
        // The player goes first because it runs on the host.
        _pip.Dispose();
        _host.Dispose();
    }

    private Msg.CSRspBody Buy(uint level) => _host.Request(_host.Players[0], new Msg.CSReqBuyBattleStageLevel { Level = level });
}
