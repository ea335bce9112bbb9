using Skirmish.Lobby;
using Counts = System.Collections.Generic.Dictionary<(Msg.ITEMTYPE Type, int Id), long>;

namespace Skirmish.Backend.Tests;

/// <summary>Players receive exactly what an offer has shown, for the first and for every further purchase.</summary>
public sealed class OfferTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly Customer _pip;

    public OfferTests()
    {
        _host.Server.Calendar.Zone = TimeZoneInfo.Utc;
        _pip = new(_host, "pip");
        Login.Base.Lvl = 5;
        Purse.Give(Login, CreateAward(Msg.ITEMTYPE.Money, 100_000), CreateAward(Msg.ITEMTYPE.Diamond, 50_000));
        _pip.LogInAgain();
    }

    private static ShopMgr Shop => ShopMgr.Instance;
    private Msg.CSRspLogin Login => _pip.Account.Login;

    [Fact]
    public void All_offers_grant_their_displayed_content_at_every_purchase()
    {
        const int purchases = 7;
        var faults = new List<string>();
        foreach (var offer in Shop.GetAllGiftDatas().Where(offer => offer is { IsRMB: false, IsForSale: true }).ToList())
        {
            for (var time = 0; time < purchases; time++)
            {
                var isOffered = offer is not { IsSoldOut: true } and not MallGiftDataBase { IsOwned: true };
                var price = offer.Consumes[time % offer.Consumes.Count];
                var gained = _pip.GetChanges(() => Shop.ReqBuyMallGift(offer.SID, price.Type, 1));
                var awards = (offer as MallGiftDataBase)?.Awards ?? [CreateAward(Msg.ITEMTYPE.Box, (int)offer.ShopBaseData.ItemId)];
                if (isOffered ? !IsAsShown([price], awards, gained) : gained.Count > 0)
                    faults.Add($"{offer.SID} {offer.Name}, time {time + 1}, offered: {isOffered}, got {Describe(gained)}");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>All offers that have a price and show their content, with the action that buys them.</summary>
    private static IEnumerable<(string What, IEnumerable<Msg.Consume> Price, IEnumerable<Msg.Award> Awards, Action Buy)> Exchanges()
    {
        var passport = BattlePassportMgr.Instance;
        foreach (var pack in Tables.GoldPacks.Datas)
            yield return ($"pack {pack.Id}", pack.Consumes, pack.Awards, () => Shop.ReqDiamondBuyGold(pack.Id, Msg.ITEMTYPE.Diamond));
        foreach (var package in Shop.AllVPData)
        {
            yield return ($"package {package.Id}", package.Consumes,
                [.. Shop.GetGoldData(package.DiamondBuyMoneyId)!.Awards, CreateAward(Msg.ITEMTYPE.Box, (int)package.BoxId)],
                () => Shop.ReqBuyVP(package.Id, Msg.ITEMTYPE.Diamond));
            yield return ($"package {package.Id} once more", [], [], () => Shop.ReqBuyVP(package.Id, Msg.ITEMTYPE.Diamond));
        }
        for (var count = 1; count <= 6; count++)
        {
            yield return ($"gold chest {count}", [new() { Type = Msg.ITEMTYPE.Money, Para = { (int)Shop.GSGoldFee } }],
                [CreateAward(Msg.ITEMTYPE.Box, (int)Shop.GSGoldChestId)], () => Shop.ReqBuyGoldChest());
        }
        foreach (var offer in Tables.Exchanges.Datas)
            yield return (offer.ItemDesc, offer.Conds, offer.Awards, () => ActivityMgr.Instance.ReqGetAward(40, offer.Id));
        foreach (var level in passport.AllBPLvAwardDatas)
        {
            yield return ($"page {level.Lv}", [], level.BaseData.Awards, () => passport.ReqGetBPLvAward(level.Lv, isHonour: false));
            yield return ($"golden {level.Lv}", [], level.BaseData.ChargeAwards, () => passport.ReqGetBPLvAward(level.Lv, isHonour: true));
        }
        foreach (var goods in BattlePassportMgr.ShopDatas.Where(goods => !ItemStorage.OwnsPermanently(goods.Awards[0])))
            yield return ($"passport shop {goods.Id}", [], goods.Awards, () => passport.ReqBuyItem(goods.Id));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(31)]
    [InlineData(62)]
    public void All_exchanges_grant_their_displayed_content(int days)
    {
        _host.Server.ClockOffset += days * Calendar.SecondsPerDay;
        _pip.LogInAgain();
        Purse.Give(Login, CreateAward(Msg.ITEMTYPE.Medal, 2000), new() { Type = Msg.ITEMTYPE.ActivityProp, Para = { 1, 100 } },
            new() { Type = Msg.ITEMTYPE.Crystal, Para = { 1, 100 } }, new() { Type = Msg.ITEMTYPE.Crystal, Para = { 2, 100 } });
        Login.BattleStage.UnLocked = true;
        _pip.LogInAgain();
        var faults = new List<string>();
        foreach (var (what, price, awards, buy) in Exchanges())
        {
            var gained = _pip.GetChanges(buy);
            if (!IsAsShown(price, awards, gained))
                faults.Add($"{what}: {Describe(Sum(awards))}, got {Describe(gained)}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void No_reward_contains_items_that_every_player_starts_with() => Assert.DoesNotContain(
        Tables.LoginDayAwards.Datas.SelectMany(day => day.Awards).Concat(Tables.Achievements.Datas.SelectMany(row => row.Awards)),
        award => Purse.OwnsPermanently(Login, award));

    [Fact]
    public void Portraits_and_frames_are_available_at_their_stated_sources()
    {
        var passportShop = Tables.PassportGoods.Datas.SelectMany(goods => goods.Awards);
        var shop = Tables.Shop.Datas.SelectMany(offer => Tables.Goods.Datas.Where(goods => goods.Id == offer.ItemId))
            .SelectMany(goods => goods.LotteryAwards.SelectMany(content => content.Awards));
        var pictures = Tables.HeadPicDatas.Datas.Select(row => (Type: Msg.ITEMTYPE.HeadPic, row.Id, Where: row.Type))
            .Concat(Tables.HeadPicFrameDatas.Datas.Select(row => (Type: Msg.ITEMTYPE.HeadPicFrame, row.Id, Where: row.Type)));
        foreach (var (type, id, where) in pictures)
        {
            if (where is Msg.HEADPICGETTYPE.Shop or Msg.HEADPICGETTYPE.BattlestageShop)
                Assert.Contains(where == Msg.HEADPICGETTYPE.Shop ? shop : passportShop, award => award.Type == type && award.Para[0] == id);
        }
    }

    [Fact]
    public void Bonuses_for_first_payments_depend_on_their_price()
    {
        foreach (var step in Tables.ChargeActivities.Datas)
        {
            Assert.Equal(step, Shop.GetCurChargeFBData());
            _pip.Pay(Tables.Charges.Datas.Last(charge => charge.Rmb < step.Rmb || charge.Id == 1));
            Assert.Equal(step.Id == 1, Shop.HasChargeFBAward);
            _pip.Pay(Tables.Charges.Datas.First(charge => charge.Rmb == step.Rmb));
            Assert.True(Shop.HasChargeFBAward);
            var choice = step.ActivityAwards[^1];
            Assert.True(IsAsShown([], choice.Awards, _pip.GetChanges(() => Shop.ReqGetCFBAward(choice.Id))));
        }
        Assert.Null(Shop.GetCurChargeFBData());
    }

    [Fact]
    public void Several_payments_in_a_row_bring_a_bonus_each()
    {
        foreach (var price in (uint[])[.. Enumerable.Repeat(100u, 22), 1000, 500, 1000])
            _pip.Pay(Tables.Charges.Datas.First(charge => charge.Rmb == price));
        foreach (var step in Tables.ChargeActivities.Datas)
        {
            Assert.Equal((step, true), (Shop.GetCurChargeFBData(), Shop.HasChargeFBAward));
            Assert.NotEmpty(_pip.GetChanges(() => Shop.ReqGetCFBAward(1)));
        }
        Assert.Null(Shop.GetCurChargeFBData());
    }

    [Fact]
    public void Items_that_the_player_already_owns_are_not_sold()
    {
        var uniqueOffers = Shop.GetAllGiftDatas().OfType<MallGiftDataBase>()
            .Where(offer => offer.Awards.Count > 0 && offer.Awards.All(award => Purse.IsUnique(award.Type))).ToList();
        foreach (var offer in uniqueOffers)
            Purse.Give(Login, offer.Awards);
        _pip.LogInAgain();
        foreach (var id in uniqueOffers.Select(offer => offer.SID))
        {
            Assert.True(Shop.GetGiftData(id) is MallGiftDataBase { IsOwned: true }, $"{id}");
            Assert.Empty(_pip.GetChanges(() => Shop.ReqBuyMallGift(id, Msg.ITEMTYPE.Diamond, 1)));
        }
    }

    [Fact]
    public void All_payments_grant_their_listed_content()
    {
        var faults = new List<string>();
        foreach (var charge in Tables.Charges.Datas)
        {
            Login.BattleStage.UnLocked = false;
            Login.CupPackage = new() { CupPackage = charge.Cup, PackageEndTime = _host.Server.Now + 60 };
            if (charge.Type is Msg.CHARGE_TYPE.BattleStageCardDiscount or Msg.CHARGE_TYPE.RichBattleStageCardDiscount)
            {
                Assert.Empty(_pip.GetChanges(() => _pip.Pay(charge)));
                Purse.Give(Login, new Msg.Award { Type = Msg.ITEMTYPE.DiscountTicket, Para = { (int)charge.PrivateData, 1, 0 } });
                _pip.LogInAgain();
            }
            var goods = Shop.GetAllGiftDatas().FirstOrDefault(offer => offer.RMBChargeData == charge) as MallGiftDataBase;
            var awards = charge.GiveDatas.Select(present => present.Award).Concat(goods?.Awards ?? [])
                .Append(CreateAward(Msg.ITEMTYPE.Diamond, (int)(Sales.DiamondsOf(charge) + charge.GiveDiamond)));
            var gained = _pip.GetChanges(() => _pip.Pay(charge));
            var shown = Sum(awards);
            if (charge.PrivateData > 1 && goods == null)
                shown[(Msg.ITEMTYPE.DiscountTicket, (int)charge.PrivateData)] = -1;
            if (!gained.ToHashSet().SetEquals(shown))
                faults.Add($"{charge.Id} {charge.Desc}: {Describe(shown)}, got {Describe(gained)}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    public void Dispose()
    {
        _pip.Dispose();
        _host.Dispose();
    }

    private static Msg.Award CreateAward(Msg.ITEMTYPE type, int number) => new() { Type = type, Para = { number } };

    // Chests only promise a range.
    private static bool IsAsShown(
        IEnumerable<Msg.Consume> prices, IEnumerable<Msg.Award> awards, Counts gained)
    {
        var unexplained = new Counts(gained);
        foreach (var item in awards.Select(Item.Of).Concat(prices.Select(Item.Of).Select(item => item with { Count = -item.Count })))
            unexplained[(item.Type, item.Id)] = unexplained.GetValueOrDefault((item.Type, item.Id)) - item.Count;

        var chests = unexplained.Keys.Where(item => item.Type == Msg.ITEMTYPE.Box).Select(item => new ChestData((uint)item.Id)).ToList();
        var money = unexplained.GetValueOrDefault((Msg.ITEMTYPE.Money, 0));
        var charms = unexplained.Where(item => item.Key.Type == Msg.ITEMTYPE.Crystal).Sum(item => item.Value);
        return money >= chests.Sum(chest => chest.MoneyMin) && money <= chests.Sum(chest => chest.MoneyMax)
            && charms == chests.Sum(chest => chest.RuneCount)
            && unexplained.All(item => item.Value == 0 || item.Key.Type is Msg.ITEMTYPE.Box or Msg.ITEMTYPE.Money or Msg.ITEMTYPE.Crystal);
    }

    private static Counts Sum(IEnumerable<Msg.Award> awards) => awards.Select(Item.Of).Where(item => item.Count != 0)
        .GroupBy(item => (item.Type, item.Id)).ToDictionary(same => same.Key, same => same.Sum(item => (long)item.Count));

    private static string Describe(Counts counts) =>
        string.Join(", ", counts.Select(item => $"{item.Value} {item.Key.Type} {item.Key.Id}"));
}
