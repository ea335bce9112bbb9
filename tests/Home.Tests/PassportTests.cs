using Skirmish.Lobby;

namespace Skirmish.Home.Tests;

/// <summary>A month ends while somebody has his passport open.</summary>
public sealed class PassportTests : IDisposable
{
    private readonly House _house = new();
    private readonly Regular _pip;

    public PassportTests()
    {
        var home = _house.Home;
        home.Calendar.Zone = TimeZoneInfo.Utc;
        home.ClockOffset += new DateTimeOffset(2026, 12, 31, 23, 59, 0, TimeSpan.Zero).ToUnixTimeSeconds() - home.Now;
        _pip = new(_house, "pip") { LooksBack = false };
        var login = _pip.Account.Login;
        Purse.Give(login, new Msg.Award { Type = Msg.ITEMTYPE.Medal, Para = { 200 } }, new Msg.Award { Type = Msg.ITEMTYPE.Diamond, Para = { 2000 } });
        (login.BattleStage.UnLocked, login.BattleStage.TradeMedal) = (true, 7);
        _pip.ComeIn();
        Assert.Equal((10u, true), (Passport.CurLv, Passport.IsHonour));
    }

    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    private static string Shown => string.Join(' ',
    [
        $"{Passport.CurLv} {Passport.CurMedalCnt} {Passport.TradeMedal} {Passport.IsHonour} {Passport.GetLvAwardsCnt(bAll: true)}",
        .. from task in Passport.Tasks.Concat(Passport.WeakTasks) orderby task.Id select $"{task.Id}:{task.CurProg}",
    ]);

    [Fact]
    public void Game_and_house_have_the_same_new_one_before_he_looks_back_on_the_last()
    {
        _house.Home.ClockOffset += 90;
        _house.Run(() => Passport.CurLv == 1);
        _house.Run(0.2);
        var shown = Shown;
        Assert.StartsWith("1 0 7 False 1 ", shown, StringComparison.Ordinal);
        _pip.ComeIn();
        Assert.Equal(Shown, shown);
    }

    [Fact]
    public void A_level_that_was_pressed_before_midnight_is_not_bought_from_the_first_one_on()
    {
        var diamonds = _pip.Account.Login.Base.Diamond;
        _house.Home.ClockOffset += 90;
        Assert.NotEqual(Msg.RESULT.Success, Buy(11).ErrCode);
        Assert.Equal(diamonds, _pip.Account.Login.Base.Diamond);

        _house.Home.ClockOffset += 5;
        Assert.Equal(PassportRules.PriceOf(1, 0, 2), Assert.Single(Buy(2).BuyBattleStageLevel.Consumes));
    }

    public void Dispose()
    {
        _pip.Dispose();
        _house.Dispose();
    }

    private Msg.CSRspBody Buy(uint level) => _house.Ask(_house.Players[0], new Msg.CSReqBuyBattleStageLevel { Level = level });
}
