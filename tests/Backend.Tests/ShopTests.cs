using System.Globalization;
using Google.Protobuf;
using Skirmish.Lobby;

namespace Skirmish.Backend.Tests;

/// <summary>
/// Purchases are paid exactly once, even if the connection is lost, and client and server always agree about the player's items.
/// </summary>
public sealed class ShopTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly Customer _pip;

    public ShopTests()
    {
        _host.Server.Calendar.Zone = TimeZoneInfo.Utc;
        _pip = new(_host, "pip");
        Purse.Give(_pip.Account.Login,
            Coins(Msg.ITEMTYPE.Money, 20_000), Coins(Msg.ITEMTYPE.Diamond, 2000), Coins(Msg.ITEMTYPE.LotteryTicket, 50));
        _pip.LogInAgain();
    }

    private static ShopMgr Shop => ShopMgr.Instance;

    // If the currency itself can be won, only the items are compared.
    private static readonly Dictionary<string, (Msg.ITEMTYPE Currency, int Price, Action<Action> Buy)> Goods = new()
    {
        ["gold chest"] = (Msg.ITEMTYPE.Null, 0, done => Shop.ReqBuyGoldChest(_ => done())),
        ["gold"] = (Msg.ITEMTYPE.Diamond, 50, done => Shop.ReqDiamondBuyGold(2, Msg.ITEMTYPE.Diamond, _ => done())),
        ["basket of the week"] = (Msg.ITEMTYPE.Diamond, 24, done => Shop.ReqBuyVP(1, Msg.ITEMTYPE.Diamond, _ => done())),
        ["three chests"] = (Msg.ITEMTYPE.Diamond, 60, done => Shop.ReqBuyMallGift(10, Msg.ITEMTYPE.Diamond, 3, _ => done())),
        ["tokens"] = (Msg.ITEMTYPE.Diamond, 60, done => Shop.ReqBuyMallGift(20, Msg.ITEMTYPE.Diamond, 2, _ => done())),
        ["missing tokens"] = (Msg.ITEMTYPE.Diamond, 6, done => BagDataMgr.Instance.SendBuyExchangeActProp(
            1, 1, [new Msg.Consume { Type = Msg.ITEMTYPE.ActivityProp, Para = { 1, 3 } }], _ => done())),
        ["reduced basket"] = (Msg.ITEMTYPE.Diamond, 20, done => Shop.ReqBuyMallGift(1, Msg.ITEMTYPE.Diamond, 1, _ => done())),
        ["charm of the day"] =
            (Msg.ITEMTYPE.Null, 0, done => Shop.ReqBuyDayRune(Shop.GetAllDayRunes().First(rune => !rune.IsBuy).Id, _ => done())),
        ["other charms"] = (Msg.ITEMTYPE.Money, 100, done => Shop.ReqRefreshDayRune(Shop.GetDRRefFeeConsume()!.Type, _ => done())),
        ["patches"] = (Msg.ITEMTYPE.Diamond, 30, done => Shop.ReqBuyRoleSkinChip(Msg.LOTTERYTYPE.SkinPiece, _ => done())),
        ["ten draws"] = (Msg.ITEMTYPE.LotteryTicket, 9, done => Shop.ReqLottery(2, _ => done())),
        ["turn of the wheel"] = (Msg.ITEMTYPE.Null, 0, done => WheelLotteryMgr.Instance.ReqStartLottery(_ => done())),
    };

    public static IEnumerable<object[]> Purchases =>
        from goods in Goods.Keys
        from cut in Enum.GetValues<Cut>()
        select new object[] { goods, cut };

    public enum Cut { Never, BeforeTheRequest, BeforeTheReply }

    [Theory, MemberData(nameof(Purchases))]
    public void Purchases_are_paid_exactly_once_if_the_connection_is_lost(string goods, Cut cut)
    {
        var (currency, price, buy) = Goods[goods];
        var (before, isDone) = (BalanceOf(currency), false);
        if (cut == Cut.BeforeTheRequest)
            _pip.LoseConnection();
        buy(() => isDone = true);
        if (cut == Cut.BeforeTheReply)
            _pip.LoseReply();
        if (cut != Cut.Never)
            _pip.LogInAgain();
        _pip.Run(() => isDone);

        Assert.Equal(price, before - BalanceOf(currency));
        var belongings = _pip.Belongings;
        _pip.LogInAgain();
        Assert.Equal(belongings, _pip.Belongings);
    }

    [Fact]
    public void Some_charms_require_a_rank_of_the_league()
    {
        var (login, tier) = (_pip.Account.Login, Tables.GetDan(2)!);
        var charm = (int)Tables.ReadRunes(tier.Info).First().Id;
        Assert.DoesNotContain(charm, Found());
        login.Stat.MaxMMR = tier.Score;
        Assert.Contains(charm, Found());

        HashSet<int> Found() => [.. Enumerable.Range(0, 500).SelectMany(_ => Chests.Unpack(Chests.Award(4), login, now: 0))
            .Where(award => award.Type == Msg.ITEMTYPE.Crystal).Select(award => award.Para[0])];
    }

    [Fact]
    public void Random_fighters_are_new_until_the_player_owns_all()
    {
        var login = _pip.Account.Login;
        var others = Tables.GetRolesForSale(_host.Server.Calendar.Now).Count(id => login.Role.Roles.All(role => role.Id != id));
        for (; others > 0; others--)
            Assert.Equal([Msg.ITEMTYPE.RandRoleTicket, Msg.ITEMTYPE.Role], DrawFighter().Select(award => award.Type));
        Assert.Equal([Msg.ITEMTYPE.RandRoleTicket, Msg.ITEMTYPE.Role, Msg.ITEMTYPE.Money], DrawFighter().Select(award => award.Type));

        List<Msg.Award> DrawFighter() =>
            Purse.Give(login, Chests.Unpack(new() { Type = Msg.ITEMTYPE.RandRoleTicket, Para = { 1 } }, login, _host.Server.Now));
    }

    [Theory]
    [InlineData("2026-12-23 10:00:00", "2026-12-23 12:00:00", "2026-12-24 00:00:00", "UTC", "2026-12-23 23:59:57")]
    [InlineData("2026-12-23 01:00:00", "2026-12-23 12:00:00", "2026-12-24 00:00:00", "Asia/Tokyo", "2026-12-23 14:59:57")]
    [InlineData("2027-03-27 10:00:00", "2027-03-28 01:30:00", "2027-03-28 03:30:00", "Europe/Berlin", "2027-03-28 01:29:57")]
    public void Offers_expire_by_the_servers_clock(string today, string begin, string end, string zone, string last)
    {
        _host.Server.Calendar.Zone = TimeZoneInfo.FindSystemTimeZoneById(zone);
        SetTime(today);
        var row = Tables.Shop.Datas.First(offer => offer.Id == 20);
        (row.LimitBeginTime, row.LimitEndTime) = (begin, end);
        try
        {
            Assert.False(IsForSale());
            SetTime(last);
            Assert.True(IsForSale());
            SetTime(last, secondsLater: 4);
            Assert.False(IsForSale());
        }
        finally
        {
            (row.LimitBeginTime, row.LimitEndTime) = ("", "");
        }
    }

    [Fact]
    public void Clients_are_reconnected_when_daylight_saving_time_begins()
    {
        _host.Server.Calendar.Zone = TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin");
        SetTime("2027-03-28 00:58:00");
        _host.Run(0.2);
        _pip.LogInAgain();
        Assert.Equal(1, ServerClock.Instance.GetSvrDateTime().Hour);
        SetTime("2027-03-28 01:00:30");
        _pip.Run(() => !_pip.IsConnected);
        _pip.LogInAgain();
        Assert.Equal(3, ServerClock.Instance.GetSvrDateTime().Hour);
    }

    [Fact]
    public void Purchase_limits_are_enforced_and_reset_daily()
    {
        SetTime("2026-12-23 20:00:00");
        _pip.LogInAgain();
        Assert.True(TryBuy(10, 5));
        Assert.True(Shop.GetGiftData(10)!.IsSoldOut);
        Assert.False(TryBuy(10, 1));
        SetTime("2026-12-24 00:00:01");
        _pip.Run(() => !Shop.GetGiftData(10)!.IsSoldOut);
        Assert.True(TryBuy(10, 1));
    }

    [Theory]
    [InlineData(0u)]
    [InlineData(100u)]
    [InlineData(uint.MaxValue)]
    public void Purchases_of_zero_or_too_many_items_are_rejected(uint count)
    {
        var belongings = _pip.Belongings;
        Assert.False(TryBuy(20, count));
        Assert.Equal(belongings, _pip.Belongings);
    }

    [Fact]
    public void A_lent_fighter_can_be_bought_and_a_lent_outfit_expires()
    {
        foreach (var card in Tables.ExperienceCards.Datas)
        {
            Purse.Give(_pip.Account.Login, new Msg.Award { Type = card.Type, Para = { (int)card.Id, 1 } });
            RequestSuccessfully(new Msg.CSReqUseExperienceCard { Id = card.Id });
        }
        RequestSuccessfully(new Msg.CSReqDressSkin { RoleId = 11, Id = 1102 });
        RequestSuccessfully(new Msg.CSReqBuyRole { RoleId = 22, Type = Msg.ITEMTYPE.Money });
        _host.Server.ClockOffset += 4 * Calendar.SecondsPerDay;
        _pip.LogInAgain();

        var outfits = _pip.Account.Login.Role.Roles.ToDictionary(role => role.Id, role => role.SkinId);
        Assert.Equal((1100u, 2200u), (outfits[11], outfits[22]));

        void RequestSuccessfully(IMessage request) => Assert.Equal(Msg.RESULT.Success, _host.Request(_host.Players[0], request).ErrCode);
    }

    [Fact]
    public void Other_players_see_a_purchase_on_the_card_of_its_buyer()
    {
        var ada = _host.LogIn("ada");
        var before = CountFighters();
        SelfPlayerInfo.Instance.ReqBuyRole(24, Msg.ITEMTYPE.Money);
        _pip.Run(() => RoleDataMgr.Instance.HasRole(24));
        Assert.Equal(before + 1, CountFighters());

        uint CountFighters() => _host.Request(ada, new Msg.CSReqPlayerDetailInfo { IdUsrName = "pip" }).PlayerDetailInfo.Stat.RoleCnt;
    }

    [Fact]
    public void Cancelled_payments_grant_nothing_and_completed_ones_are_delivered_once()
    {
        var diamonds = Customer.CountOf(Msg.ITEMTYPE.Diamond);
        _pip.PaymentResult = AccountPayBridge.PayResult.Cancel;
        PayManager.Instance.StartPay(ShopMgr.GetChargeDatas()[1]);
        _pip.Run(() => PayManager.Instance.PayInfo == null);
        Assert.Equal(diamonds, Customer.CountOf(Msg.ITEMTYPE.Diamond));

        _pip.PaymentResult = AccountPayBridge.PayResult.Success;
        PayManager.Instance.StartPay(ShopMgr.GetChargeDatas()[1]);
        _pip.Run(() => Customer.CountOf(Msg.ITEMTYPE.Diamond) != diamonds);
        Assert.Equal((diamonds + 330, Msg.CHARGEACTIVITYSTATE.CanGet), (Customer.CountOf(Msg.ITEMTYPE.Diamond), Shop.ChargeFBState));
        _pip.LogInAgain();
        Assert.Equal(diamonds + 330, Customer.CountOf(Msg.ITEMTYPE.Diamond));
    }

    [Fact]
    public void The_golden_passport_is_delivered_once_for_several_orders()
    {
        var pass = Tables.Charges.Datas.First(charge => charge.Type == Msg.CHARGE_TYPE.RichBattleStageCard);
        var orders = Enumerable.Range(0, 3).Select(_ => _host.Request(_host.Players[0], new Msg.CSReqApplyOrderId { GoodsId = pass.Id }))
            .Select(reply => reply.ApplyOrderId.OrderId).ToList();
        foreach (var order in orders)
            _host.Request(_host.Players[0], new Msg.CSReqReportOrderInfo { OrderId = order, Info = """{"result":"0"}""" });
        var passport = _pip.Account.Login.BattleStage;
        var medals = Item.Sum(Tables.CommonCfgInfo.RichBattleStageCardAward, Msg.ITEMTYPE.Medal);
        var spent = Tables.PassportLevels.Datas.Where(level => level.Lvl > 1 && level.Lvl <= passport.Lvl).Sum(level => level.Medal);
        Assert.Equal((true, medals), (passport.UnLocked, (int)(spent + passport.Medal + passport.TradeMedal)));
    }

    [Fact]
    public void An_offer_that_was_ordered_in_time_is_delivered_once_after_it_expired()
    {
        var offer = Tables.Charges.Datas.First(charge => charge.Type == Msg.CHARGE_TYPE.CupPackage);
        _pip.Account.Login.CupPackage = new() { CupPackage = offer.Cup, PackageEndTime = _host.Server.Now + 60 };
        var order = _host.Request(_host.Players[0], new Msg.CSReqApplyOrderId { GoodsId = offer.Id }).ApplyOrderId.OrderId;
        _host.Server.ClockOffset += 90;
        Assert.NotEqual(Msg.RESULT.Success, _host.Request(_host.Players[0], new Msg.CSReqApplyOrderId { GoodsId = offer.Id }).ErrCode);

        var diamonds = _pip.Account.Login.Base.Diamond;
        Assert.Equal([Msg.RESULT.Success, Msg.RESULT.Success], new[] { order, order }.Select(Report));
        Assert.Equal(diamonds + offer.Diamond, _pip.Account.Login.Base.Diamond);
    }

    [Fact]
    public void Payments_on_another_server_do_not_count_as_delivered() => Assert.NotEqual(Msg.RESULT.Success, Report("0123456789ABCDEF"));

    [Fact]
    public void Payments_during_a_disconnection_are_delivered_after_the_login()
    {
        var diamonds = Customer.CountOf(Msg.ITEMTYPE.Diamond);
        _pip.WhilePaying = _pip.LoseConnection;
        PayManager.Instance.StartPay(ShopMgr.GetChargeDatas()[0]);
        _pip.Run(() => PayManager.Instance.PayInfo?.Phase == PayManager.PayPhase.WaitDeliver);
        Assert.Equal(diamonds, Customer.CountOf(Msg.ITEMTYPE.Diamond));

        _pip.LogInAgain();
        _pip.Run(() => Customer.CountOf(Msg.ITEMTYPE.Diamond) != diamonds);
        _pip.LogInAgain();
        Assert.Equal(diamonds + 60, Customer.CountOf(Msg.ITEMTYPE.Diamond));
    }

    public void Dispose()
    {
        _pip.Dispose();
        _host.Dispose();
    }

    private Msg.RESULT Report(string order) =>
        _host.Request(_host.Players[0], new Msg.CSReqReportOrderInfo { OrderId = order, Info = """{"result":"0"}""" }).ErrCode;

    private static Msg.Award Coins(Msg.ITEMTYPE type, int count) => new() { Type = type, Para = { count } };

    private long BalanceOf(Msg.ITEMTYPE currency) => currency switch
    {
        Msg.ITEMTYPE.Money => _pip.Account.Login.Base.Money,
        Msg.ITEMTYPE.Diamond => _pip.Account.Login.Base.Diamond,
        Msg.ITEMTYPE.LotteryTicket => _pip.Account.Login.Lottery.Ticket,
        _ => 0,
    };

    private bool TryBuy(uint offer, uint count)
    {
        bool? bought = null;
        Shop.ReqBuyMallGift(offer, Msg.ITEMTYPE.Diamond, count, rsp => bought = rsp != null);
        _pip.Run(() => bought != null);
        return bought == true;
    }

    // Client and server must agree.
    private bool IsForSale()
    {
        _pip.LogInAgain();
        var shown = Shop.GetGiftData(20)!.CanShow();
        Assert.Equal(shown, TryBuy(20, 1));
        return shown;
    }

    private void SetTime(string time, int secondsLater = 0)
    {
        var date = DateTimeOffset.Parse(time, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal);
        _host.Server.ClockOffset += date.ToUnixTimeSeconds() + secondsLater - _host.Server.Now;
    }
}
