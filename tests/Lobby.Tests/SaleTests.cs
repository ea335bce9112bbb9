namespace Skirmish.Lobby.Tests;

/// <summary>An item that is new from 1 to 8 January 2020, and reduced from 5 to 9 January.</summary>
public class SaleTests : LobbyTest
{
    private static readonly DateTime Start = new(2020, 1, 1);

    [Theory]
    [InlineData(-1, 0, 0, 1, 0)]
    [InlineData(0, 0, 100, 1, 0)]
    [InlineData(5, 0, 80, 0.8f, 3 * 86400)]
    [InlineData(7, 900, 80, 0.8f, 86400)]
    [InlineData(9, 1000, 100, 1, 0)]
    public void Prices_depend_on_the_servers_date(int day, uint gold, uint diamonds, float discount, int seconds)
    {
        LoginAt(day);
        var role = new RoleData(new()
        {
            Consumes = { Price(Msg.ITEMTYPE.Money, 1000, 900), Price(Msg.ITEMTYPE.Diamond, 100, 80) },
            NewProductBeginTime = "2020-01-01 00:00:00", NewProductEndTime = "2020-01-08 00:00:00",
            OnSailBeginTime = "2020-01-05 00:00:00", OnSailEndTime = "2020-01-09 00:00:00",
        });
        Assert.Equal((gold, diamonds), (role.GetCurFee(Msg.ITEMTYPE.Money, -1), role.GetCurFee(Msg.ITEMTYPE.Diamond, -1)));
        Assert.Equal((discount, seconds), (role.ShowDiscount, role.DiscountRemainTime));

        // A coupon applies to the full price.
        Assert.Equal(day < 0 ? 0u : 50, role.GetCurFee(Msg.ITEMTYPE.Diamond, 0.5));
    }

    [Fact]
    public void Prices_are_updated_when_a_discount_ends_and_another_begins()
    {
        LoginAt(0);
        var roles = new[] { Reduced("2020-01-01 00:00:00", "2020-01-01 00:00:10"), Reduced("2020-01-01 00:00:11", "2020-01-01 00:01:00") };
        var change = new Signal();
        GoodsBuyData.AddCheckData(eGoodsBuyDataSource.Role, () => roles, change);
        AdvanceTime(5);
        var before = change.RaiseCount;
        AdvanceTime(10);
        Assert.True(change.RaiseCount > before);
    }

    [Theory]
    [InlineData("2027-11-30 23:59:59", false)]
    [InlineData("2027-12-01 00:00:00", true)]
    [InlineData("2028-01-01 00:00:00", true)]
    [InlineData("2028-02-29 23:59:59", true)]
    [InlineData("2028-03-01 00:00:01", false)]
    public void Dates_in_the_year_1_repeat_every_year(string time, bool isWinter)
    {
        var (begin, end, now) = ("0001-12-01 00:00:00", "0002-03-01 00:00:00", Utility.ToDate(time));
        Assert.Equal((isWinter, isWinter), (Sales.IsWithin(begin, end, now), Sales.IsReduced(begin, end, now)));
    }

    [Theory]
    [InlineData("2027-05-01 00:00:00", true)]
    [InlineData("9999-12-31 23:59:59", true)]
    [InlineData("2020-01-01 00:00:00", false)]
    public void A_start_in_the_year_1_with_a_normal_end_means_always(string end, bool isSold) =>
        Assert.Equal(isSold, Sales.IsWithin("0001-01-01 00:00:00", end, Utility.ToDate("2026-12-24 12:00:00")));

    [Fact]
    public void Exchanges_of_daily_charms_are_counted_until_midnight()
    {
        var login = Account();
        login.DayCrystal = new() { RereshCount = 2 };
        Login(login);
        Receive(new Msg.CSRspRefreshDayCrystal { DayCrystal = new() });
        Assert.Equal(3u, ShopMgr.Instance.DRRefCnt);
        Receive(new Msg.CSNtfPassDayBody { DayCrystal = new() { DayCrystal = new() { RereshCount = 3 } } });
        Assert.Equal(0u, ShopMgr.Instance.DRRefCnt);
    }

    private static void AdvanceTime(int seconds)
    {
        for (var i = 0; i < seconds; i++)
        {
            Clock.Advance(1);
            Scheduler.Instance.UpdateFrame();
        }
    }

    private static RoleData Reduced(string start, string end) =>
        new(new() { Consumes = { Price(Msg.ITEMTYPE.Money, 1000, 900) }, OnSailBeginTime = start, OnSailEndTime = end });

    private static void LoginAt(int day)
    {
        var account = Account();
        account.ServerTime = new DateTimeOffset(Start.AddDays(day), TimeSpan.Zero).ToUnixTimeSeconds();
        Login(account);
    }

    private static Msg.Consume Price(Msg.ITEMTYPE type, int normal, int reduced) => new() { Type = type, Para = { normal, reduced } };
}
