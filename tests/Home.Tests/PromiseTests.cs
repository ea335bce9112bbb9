using Google.Protobuf;
using Skirmish.Lobby;

namespace Skirmish.Home.Tests;

/// <summary>What a player reads of goods before he buys them is what he has afterwards: once, again, and when their time is over.</summary>
public sealed class PromiseTests : IDisposable
{
    private const long Hour = 3600;

    private readonly House _house = new();
    private readonly Customer _pip;

    public PromiseTests()
    {
        _house.Home.Calendar.Zone = TimeZoneInfo.Utc;
        _pip = new(_house, "pip");
        Login.Base.Lvl = 5;
        Purse.Give(Login, Some(Msg.ITEMTYPE.Money, 100_000), Some(Msg.ITEMTYPE.Diamond, 50_000));
        _pip.ComeIn();
    }

    private static ShopMgr Shop => ShopMgr.Instance;
    private static PlayerInfo Self => SelfPlayerInfo.Instance.PlayerInfo;
    private Msg.CSRspLogin Login => _pip.Account.Login;

    [Fact]
    public void All_offers_hold_what_they_show_as_often_as_they_can_be_had()
    {
        const int often = 7;
        var faults = new List<string>();
        foreach (var offer in Shop.GetAllGiftDatas().Where(offer => offer is { IsRMB: false, IsForSale: true }).ToList())
        {
            for (var time = 0; time < often; time++)
            {
                var isOffered = offer is not { IsSoldOut: true } and not MallGiftDataBase { IsOwned: true };
                var price = offer.Consumes[time % offer.Consumes.Count];
                var gained = Gains(() => Shop.ReqBuyMallGift(offer.SID, price.Type, 1));
                if (isOffered)
                    gained[(price.Type, 0)] = gained.GetValueOrDefault((price.Type, 0)) + Util.GetFee(price, out _);
                if (isOffered ? !IsAsShown(offer, gained) : gained.Count > 0)
                    faults.Add($"{offer.SID} {offer.Name}, time {time + 1}, offered: {isOffered}, got {Describe(gained)}");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void What_the_player_has_from_elsewhere_is_not_sold_to_him()
    {
        var treasures = Shop.GetAllGiftDatas().OfType<MallGiftDataBase>()
            .Where(offer => offer.Awards.Count > 0 && offer.Awards.All(award => Purse.IsForOnce(award.Type))).ToList();
        foreach (var offer in treasures)
            Purse.Give(Login, offer.Awards);
        _pip.ComeIn();
        foreach (var id in treasures.Select(offer => offer.SID))
        {
            Assert.True(Shop.GetGiftData(id) is MallGiftDataBase { IsOwned: true }, $"{id}");
            Assert.Empty(Gains(() => Shop.ReqBuyMallGift(id, Msg.ITEMTYPE.Diamond, 1)));
        }
    }

    [Fact]
    public void All_payments_bring_what_they_list()
    {
        var faults = new List<string>();
        foreach (var charge in Tables.Charges.Datas)
        {
            Login.BattleStage.UnLocked = false;
            Login.CupPackage = new() { CupPackage = charge.Cup, PackageEndTime = _house.Home.Now + 60 };
            if (charge.Type is Msg.CHARGE_TYPE.BattleStageCardDiscount or Msg.CHARGE_TYPE.RichBattleStageCardDiscount)
            {
                Assert.Equal("", Pay(charge));
                _pip.Ask(() => _house.Home.Find("pip")!.Push(new Msg.CSNtfPay()));
                Purse.Give(Login, new Msg.Award { Type = Msg.ITEMTYPE.DiscountTicket, Para = { (int)charge.PrivateData, 1, 0 } });
                _pip.ComeIn();
            }
            var goods = Shop.GetAllGiftDatas().FirstOrDefault(offer => offer.RMBChargeData == charge) as MallGiftDataBase;
            var awards = charge.GiveDatas.Select(present => present.Award).Concat(goods?.Awards ?? [])
                .Append(Some(Msg.ITEMTYPE.Diamond, (int)charge.Diamond));
            var gained = Gains(() => Pay(charge));
            var shown = Sum(awards);
            if (charge.PrivateData > 1 && goods == null)
                shown[(Msg.ITEMTYPE.DiscountTicket, (int)charge.PrivateData)] = -1;
            if (!gained.ToHashSet().SetEquals(shown))
                faults.Add($"{charge.Id} {charge.Desc}: {Describe(shown)}, got {Describe(gained)}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_front_row_is_as_good_as_it_says(uint level)
    {
        var vip = Tables.GetVip(level)!;
        var plain = (Tickets: Fetches(SelfPlayerInfo.Instance.ReqGetFreeTicket, Msg.ITEMTYPE.Ticket), Buttons: ButtonsOfTenHours());
        Assert.Equal((false, false), (Follows(0), Ignores(0)));

        var needed = ActivityMgr.Instance.GetActTaskData(vip.ActivityGroup, vip.ActivityId)!.TargetProg;
        foreach (var charge in ShopMgr.GetChargeDatas().OrderByDescending(charge => charge.Rmb))
        {
            for (; needed >= charge.Rmb; needed -= charge.Rmb)
            {
                Assert.True(Self.VipLvl < level);
                Pay(charge);
            }
        }
        Assert.Equal(level, Self.VipLvl);
        Assert.Equal(Item.Sum(Present(vip).BaseData!.Awards, Msg.ITEMTYPE.Diamond), Fetches(
            () => ActivityMgr.Instance.ReqGetAward(vip.ActivityGroup, vip.ActivityId), Msg.ITEMTYPE.Diamond));

        _house.Home.Ahead += Calendar.SecondsOfDay;
        _pip.ComeIn();
        Assert.Equal(plain.Tickets + vip.FreeTicketCount, Fetches(SelfPlayerInfo.Instance.ReqGetFreeTicket, Msg.ITEMTYPE.Ticket));
        ButtonsOfTenHours();
        Assert.Equal(plain.Buttons * (1 + vip.MoneyAccumulateCoefficient), ButtonsOfTenHours(), precision: 0);
        Assert.Equal((true, false), (Follows(vip.AddFollowCount - 1), Follows(vip.AddFollowCount)));
        Assert.Equal((true, false), (Ignores(vip.DefriendCount - 1), Ignores(vip.DefriendCount)));

        var charm = Shop.GetAllDayRunes().First(charm => !charm.IsBuy);
        var got = Gains(() => Shop.ReqBuyDayRune(charm.Id))[(Msg.ITEMTYPE.Crystal, (int)charm.Id)];
        Assert.Equal(Math.Ceiling(charm.Count * (1 + (decimal)vip.CrystalCoefficient)), got);

        var days = Tables.GetMonthLoginAward(Login.MonthIndex)!.Awards;
        var day = days.First(day => day.MultiplyNum > 1);
        Login.MonthLogin = new() { LoginDays = 31, MonthAwardLoginDays = (uint)days.IndexOf(day) };
        _pip.ComeIn();
        Assert.Equal(2 * Item.Sum([day.Award], Msg.ITEMTYPE.Money), Fetches(() => ContinuedLoginMgr.Instance.ReqGetMLAAward(), Msg.ITEMTYPE.Money));
    }

    [Fact]
    public void A_month_card_colours_a_name_for_its_days_and_can_be_had_again()
    {
        for (var card = 1; card <= 2; card++)
        {
            Assert.False(Self.IsMonthCardUser);
            Pay(ShopMgr.GetChargeDataByMonthCard()!);
            _house.Home.Ahead += 30 * Calendar.SecondsOfDay - 60;
            _pip.ComeIn();
            Assert.True(Self.IsMonthCardUser);
            _house.Home.Ahead += 60;
            _pip.ComeIn();
        }
        Assert.False(Self.IsMonthCardUser);
    }

    [Theory]
    [InlineData(2, 14)]
    [InlineData(3, 1102)]
    public void A_coupon_takes_off_what_it_says_once_and_as_long_as_it_is_good(int coupon, uint thing)
    {
        var (row, isRole) = (Tables.GetCoupon((uint)coupon)!, SkinIds.RoleOf(thing) == 0);
        GoodsBuyData goods = isRole ? RoleDataMgr.Instance.GetRoleDataById(thing)! : SkinDataMgr.Instance.GetSkinDataBySkinId(thing)!;
        Give();
        Give();
        Assert.Equal(2, Customer.Has(Msg.ITEMTYPE.DiscountTicket, coupon));
        var full = goods.GetCurFee(Msg.ITEMTYPE.Diamond, -1);
        var gained = Gains(Buy);
        Assert.Equal((-(long)(full * row.Discount), -1), (gained[(Msg.ITEMTYPE.Diamond, 0)], gained[(Msg.ITEMTYPE.DiscountTicket, coupon)]));

        // The other one, when it is over.
        _house.Home.Ahead += row.Validity * Calendar.SecondsOfDay;
        Login.Role.Roles.Remove(Login.Role.Roles.First(role => role.Id == 11 || role.Id == thing));
        Login.SkinList.Items.Clear();
        Purse.Give(Login, isRole ? [] : [Some(Msg.ITEMTYPE.Role, 11)]);
        _pip.ComeIn();
        Assert.Empty(BagDataMgr.Instance.GetShopCoupons(row.Type));
        Assert.Empty(Gains(Buy));

        void Give()
        {
            _house.Home.Find("pip")!.Give(new Msg.Award { Type = Msg.ITEMTYPE.DiscountTicket, Para = { coupon, 1 } });
            _pip.ComeIn();
        }

        void Buy()
        {
            if (isRole)
                SelfPlayerInfo.Instance.ReqBuyRole(thing, Msg.ITEMTYPE.Diamond, null, (uint)coupon);
            else
                SkinDataMgr.Instance.ReqBuySkin(thing, Msg.ITEMTYPE.Diamond, null, (uint)coupon);
        }
    }

    [Fact]
    public void Whoever_is_on_trial_stays_for_as_many_days_as_his_cards_say()
    {
        foreach (var card in Tables.ExperienceCards.Datas)
        {
            Purse.Give(Login, Enumerable.Repeat(new Msg.Award { Type = card.Type, Para = { (int)card.Id, 1 } }, 3));
            _pip.ComeIn();
            if (card.Type == Msg.ITEMTYPE.SkinExperienceCard && !RoleDataMgr.Instance.GetRoleDataById(SkinIds.RoleOf(card.TargetId))!.CanUse)
                Purse.Give(Login, Some(Msg.ITEMTYPE.Role, (int)SkinIds.RoleOf(card.TargetId)));
            _pip.ComeIn();
            var isHis = IsHere(card);
            for (var i = 0; i < 2; i++)
                Assert.Equal(isHis ? Item.Sum(card.Awards, Msg.ITEMTYPE.Money) : 0, Fetches(() => BagDataMgr.Instance.ReqUseExpCard(card.Id), Msg.ITEMTYPE.Money));
            _house.Home.Ahead += 2 * card.Days * Calendar.SecondsOfDay - 60;
            _pip.ComeIn();
            Assert.True(IsHere(card));
            _house.Home.Ahead += 60;
            _pip.ComeIn();
            Assert.Equal(isHis, IsHere(card));
        }
    }

    [Fact]
    public void The_richer_pass_leads_to_the_page_that_it_names()
    {
        var passport = BattlePassportMgr.Instance;
        var (named, levels) = (passport.CanLvUpMaxLv(passport.LuxuryMedalCnt), passport.AllBPLvAwardDatas);
        Assert.Equal(-700, Fetches(() => passport.ReqBuyBP(bLuxury: true), Msg.ITEMTYPE.Diamond));
        Assert.Equal((named, true), (passport.CurLv, passport.IsHonour));
        foreach (var level in levels)
            Assert.Equal(level.Lv <= named, level.HonourAwdState == eBPLvAwdsState.CanGet);
    }

    [Theory]
    [InlineData("2027-04-10", 1904)]
    [InlineData("2027-07-01", 1204)]
    [InlineData("2028-10-31", 2104)]
    [InlineData("2029-12-01", 1404)]
    [InlineData("2032-02-29", 1404)]
    public void Each_season_has_something_new_and_whoever_was_new_once_is_sold_for_buttons(string day, uint outfit)
    {
        _house.Home.Ahead += new DateTimeOffset(DateTime.Parse(day, null), TimeSpan.Zero).ToUnixTimeSeconds() - _house.Home.Now;
        _pip.ComeIn();
        var skins = SkinDataMgr.Instance;
        Assert.Equal([outfit], skins.GetAllNewSkinDatas().Select(skin => skin.SkinId));
        Assert.Equal([outfit], skins.GetSkinIds(0).Select(skins.GetSkinDataBySkinId).Where(skin => skin is { IsTimeLimit: true, IsForSale: true }).Select(skin => skin!.SkinId));
        Assert.All(RoleDataMgr.Instance.GetAllRoleDatas(default, bNot: false), role => Assert.NotEqual(0u, role.GetCurFee(Msg.ITEMTYPE.Money, -1)));

        Purse.Give(Login, Some(Msg.ITEMTYPE.Role, (int)SkinIds.RoleOf(outfit)));
        _pip.ComeIn();
        Assert.Equal(-240, Fetches(() => skins.ReqBuySkin(outfit, Msg.ITEMTYPE.Diamond), Msg.ITEMTYPE.Diamond));
        Assert.Equal(0, Fetches(() => skins.ReqBuySkin(outfit == 1904u ? 1204u : 1904u, Msg.ITEMTYPE.Diamond), Msg.ITEMTYPE.Diamond));
    }

    public void Dispose()
    {
        _pip.Dispose();
        _house.Dispose();
    }

    private static Msg.Award Some(Msg.ITEMTYPE type, int number) => new() { Type = type, Para = { number } };

    private static ActivityTaskData Present(Msg.VipData vip) => ActivityMgr.Instance.GetActTaskData(vip.ActivityGroup, vip.ActivityId)!;

    private static bool IsHere(Msg.ExperienceCardData card) => card.Type == Msg.ITEMTYPE.RoleExperienceCard
        ? RoleDataMgr.Instance.GetRoleDataById(card.TargetId)!.CanUse
        : SkinDataMgr.Instance.GetSkinDataBySkinId(card.TargetId)!.IsOwn;

    private static bool IsAsShown(MallGiftData offer, Dictionary<(Msg.ITEMTYPE Type, int Id), long> gained)
    {
        if (offer is MallGiftDataBase { Awards: var awards })
            return gained.Where(thing => thing.Value != 0).ToHashSet().SetEquals(Sum(awards));
        var chest = ((MallGiftDataChest)offer).BaseData;
        var money = gained.GetValueOrDefault((Msg.ITEMTYPE.Money, 0));
        return money >= chest.MoneyMin && money <= chest.MoneyMax
            && gained.Where(thing => thing.Key.Type == Msg.ITEMTYPE.Crystal).Sum(thing => thing.Value) == chest.RuneCount;
    }

    private static Dictionary<(Msg.ITEMTYPE Type, int Id), long> Sum(IEnumerable<Msg.Award> awards) => awards.Select(Item.Of)
        .Where(item => item.Count != 0).GroupBy(item => (item.Type, item.Id)).ToDictionary(same => same.Key, same => same.Sum(item => (long)item.Count));

    private static string Describe(Dictionary<(Msg.ITEMTYPE Type, int Id), long> things) =>
        string.Join(", ", things.Select(thing => $"{thing.Value} {thing.Key.Type} {thing.Key.Id}"));

    /// <summary>What he has more, or less, when it is done.</summary>
    private Dictionary<(Msg.ITEMTYPE Type, int Id), long> Gains(Action wish)
    {
        var before = Regular.Things;
        _pip.Ask(wish);
        _house.Run(0.1);
        var after = Regular.Things;
        return before.Keys.Union(after.Keys)
            .ToDictionary(thing => thing, thing => after.GetValueOrDefault(thing) - before.GetValueOrDefault(thing))
            .Where(thing => thing.Value != 0).ToDictionary();
    }

    private long Fetches(Action wish, Msg.ITEMTYPE type) => Gains(wish).GetValueOrDefault((type, 0));

    /// <summary>The player says yes. Empty if he could not even order it.</summary>
    private string Pay(Msg.ChargeData charge)
    {
        var order = _house.Ask(_house.Players[0], new Msg.CSReqApplyOrderId { GoodsId = charge.Id }).ApplyOrderId?.OrderId ?? "";
        if (order != "")
            _house.Ask(_house.Players[0], new Msg.CSReqReportOrderInfo { OrderId = order, Info = """{"result":"0"}""" });
        _house.Run(0.1);
        return order;
    }

    private long ButtonsOfTenHours()
    {
        _pip.Ask(() => SelfPlayerInfo.Instance.ReqGetGoldMine());
        _house.Home.Ahead += 10 * Hour;
        _pip.ComeIn();
        var shown = SelfPlayerInfo.Instance.GetCurGMGoldCnt();
        var got = Fetches(() => SelfPlayerInfo.Instance.ReqGetGoldMine(), Msg.ITEMTYPE.Money);
        Assert.InRange(got, shown, shown + 1);
        return got;
    }

    // Whether there is room for one more beside those whom everybody may follow, and so many others.
    private bool Follows(uint others)
    {
        _pip.Account.Follows.Clear();
        _pip.Account.Follows.Add(Enumerable.Range(0, (int)(Tables.CommonCfgInfo.FollowMaxNum + others)).Select(i => $"nobody{i}"));
        return Grants(new Msg.CSReqFollowPlayer { Id = Neighbours.Instance.People.First().Id });
    }

    private bool Ignores(uint others)
    {
        Login.DefriendList = new() { Ids = { Enumerable.Range(0, (int)(Tables.CommonCfgInfo.DefriendCount + others)).Select(i => $"nobody{i}") } };
        return Grants(new Msg.CSReqDefriend { Ids = { Neighbours.Instance.People.First().Id } });
    }

    private bool Grants(IMessage request) => _house.Ask(_house.Players[0], request).ErrCode == Msg.RESULT.Success;
}
