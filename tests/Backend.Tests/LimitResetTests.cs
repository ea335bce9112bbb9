using System.Globalization;
using Skirmish.Lobby;

namespace Skirmish.Backend.Tests;

/// <summary>Daily, weekly and monthly limits are reset in time, without a new login.</summary>
public sealed class LimitResetTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly Customer _pip;
    private int _friends;

    public LimitResetTests()
    {
        _host.Server.Calendar.Zone = TimeZoneInfo.Utc;

        // A Saturday.
        SetTime("2027-01-30 23:30");
        _pip = new(_host, "pip");
        var login = _pip.Account.Login;
        login.Base.Lvl = 3;
        Purse.Give(login, CreateAward(Msg.ITEMTYPE.Money), CreateAward(Msg.ITEMTYPE.Diamond));
        _pip.LogInAgain();
    }

    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    /// <summary>Each function uses up one limited offer, and returns false if nothing is left.</summary>
    private Dictionary<string, Func<bool>> LimitedOffers => new()
    {
        ["the cheap exchange of a passport task"] =
            () => Passport.RefreshFee!.Para[0] == 50 && GrantsSomething(() => Passport.ReqRefreshTask(Passport.Tasks[0].Id)),
        ["the monthly login award of the day"] =
            () => ContinuedLoginMgr.Instance.HasMonthLoginAwardCanGet && GrantsSomething(() => ContinuedLoginMgr.Instance.ReqGetMLAAward()),
        ["the weekly chests"] = () => GrantsSomething(() => ShopMgr.Instance.ReqBuyMallGift(11, Msg.ITEMTYPE.Diamond, 1)),
        ["the weekly package"] = () => GrantsSomething(() => ShopMgr.Instance.ReqBuyVP(1, Msg.ITEMTYPE.Diamond)),
        ["awards for invited friends"] = () => GrantsSomething(InviteFriend),
    };

    [Fact]
    public void Daily_and_weekly_limits_are_reset()
    {
        Assert.Equal(LimitedOffers.Keys, UseUp());
        SetTime("2027-01-31 00:00:05");
        Assert.Equal(LimitedOffers.Keys.Take(2), UseUp());

        // A Monday, and the first of February.
        SetTime("2027-01-31 23:30");
        _pip.LogInAgain();
        SetTime("2027-02-01 00:00:05");
        Assert.Equal(LimitedOffers.Keys, UseUp());
    }

    [Fact]
    public void Exchanges_can_be_repeated_in_the_next_month()
    {
        const uint swapCorner = 40, offer = 4;
        Purse.Give(_pip.Account.Login, Tables.Exchanges.Datas.First(row => row.Id == offer).Conds
            .Select(cost => new Msg.Award { Type = cost.Type, Para = { cost.Para[0], 1000 } }));
        _pip.LogInAgain();
        UseUpExchange();
        SetTime("2027-02-01 00:00:05");
        _host.Run(0.2);
        UseUpExchange();

        void UseUpExchange()
        {
            var item = ActivityMgr.Instance.GetActTaskData(swapCorner, offer)!;
            Assert.False(item.IsUsedUp);
            while (!item.IsUsedUp)
                Assert.True(GrantsSomething(() => ActivityMgr.Instance.ReqGetAward(swapCorner, offer)));
            Assert.False(GrantsSomething(() => ActivityMgr.Instance.ReqGetAward(swapCorner, offer)));
        }
    }

    [Fact]
    public void A_second_monthly_card_extends_the_first_one()
    {
        for (var cards = 1; cards <= 2; cards++)
        {
            PayManager.Instance.StartPay(ShopMgr.GetChargeDataByMonthCard()!);
            _pip.Run(() => PayManager.Instance.PayInfo == null);
            Assert.Equal(30 * cards, (_pip.Account.Login.Vip.MonthCardEndTime - _host.Server.Now + 60) / Calendar.SecondsPerDay);
        }
    }

    [Fact]
    public void A_fair_ends_with_its_week()
    {
        var fair = ActivityMgr.Instance.GetAllDatas().Single(activity => Tables.Fairs.Datas.Any(row => row.Group == activity.Id));
        Assert.Equal(new(2027, 1, 31, 23, 59, 59), fair.ActiveEndDate);
    }

    public void Dispose()
    {
        _pip.Dispose();
        _host.Dispose();
    }

    private static Msg.Award CreateAward(Msg.ITEMTYPE type) => new() { Type = type, Para = { 20_000 } };

    private void InviteFriend() => _host.Request(
        _host.LogIn($"friend{++_friends}"), new Msg.CSReqGetCodeAward { Code = _pip.Account.Login.Base.InviteCode });

    /// <summary>Returns true if the player has received something.</summary>
    private bool GrantsSomething(Action request)
    {
        var (belongings, mailCount) = (_pip.Belongings, _pip.Account.Mails.Count);
        _pip.RunAndWait(request);
        return (belongings, mailCount) != (_pip.Belongings, _pip.Account.Mails.Count);
    }

    /// <summary>Uses up all offers, and returns the names of those that were available.</summary>
    private List<string> UseUp()
    {
        _host.Run(0.2);
        var available = new List<string>();
        foreach (var (name, tryUse) in LimitedOffers)
        {
            var times = 0;
            while (tryUse())
                Assert.True(++times < 10, $"There is no limit for {name}.");
            if (times > 0)
                available.Add(name);
        }
        return available;
    }

    private void SetTime(string time) => _host.Server.ClockOffset +=
        DateTimeOffset.Parse(time, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal).ToUnixTimeSeconds() - _host.Server.Now;
}
