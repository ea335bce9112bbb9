namespace Skirmish.Backend;

/// <summary>Sells the offers of the shop.</summary>
public static class Mall
{
    private const uint MaxCount = 99;

    [RequestHandler(Msg.CSMsgID.ReqBuyGoods)]
    public static Msg.CSRspBuyGoods Buy(Player player, Msg.CSReqBuyGoods request)
    {
        var (login, now) = (player.Login, player.Server.Calendar.Now);
        var offer = Tables.Shop.Datas.FirstOrDefault(row => row.Id == request.Id);
        if (offer == null || !Sales.IsOnSale(offer, now) || FreeOrders.HasRealPrice(offer) || login.Base.Lvl < offer.LimitLevel)
            throw new RequestRejectedException(Msg.RESULT.Fail);
        if (request.Count is 0 or > MaxCount || (request.Count > 1 && offer.BatchBuy == 0) || OwnsAll(login, offer))
            throw new RequestRejectedException(Msg.RESULT.Fail);
        if (offer.Type == Msg.GOODSTYPE.StreakFail)
            LossStreakOffer.Use(player);

        var price = PriceIn(Sales.PricesOf(offer, now), request.Type);
        var prices = Enumerable.Repeat(price, (int)request.Count).ToArray();
        player.Pay(prices);
        return new() { Id = offer.Id, Consumes = { prices }, Awards = { Deliver(player, offer, request.Count) } };
    }

    [RequestHandler(Msg.CSMsgID.ReqBuyMoneyBox)]
    public static Msg.CSRspBuyMoneyBox BuyGoldChest(Player player)
    {
        var login = player.Login;
        var price = new Msg.Consume { Type = Msg.ITEMTYPE.Money, Para = { (int)Tables.GetMoneyBoxPrice(login.MoneyBoxDayCount) } };
        player.Pay(price);
        login.MoneyBoxDayCount++;
        return new()
        {
            MoneyBoxDayCount = login.MoneyBoxDayCount, Consumes = { price },
            Awards = { player.Give(Chests.Award(Tables.CommonCfgInfo.MoneyBoxId)) },
        };
    }

    [RequestHandler(Msg.CSMsgID.ReqDiamondBuyMoney)]
    public static Msg.CSRspDiamondBuyMoney BuyGold(Player player, Msg.CSReqDiamondBuyMoney request)
    {
        var pack = Tables.GoldPacks.Datas.FirstOrDefault(row => row.Id == request.Id);
        var price = PriceIn(pack?.Consumes, request.Type);
        player.Pay(price);
        return new() { Consumes = { price }, Awards = { player.Give(pack!.Awards) } };
    }

    /// <summary>Sells a package with a chest and some gold. Each package can be bought once a week.</summary>
    [RequestHandler(Msg.CSMsgID.ReqBuyValuablePackage)]
    public static Msg.CSRspBuyValuablePackage BuyPackage(Player player, Msg.CSReqBuyValuablePackage request)
    {
        var bought = (player.Login.ValuablePackage ??= new()).Ids;
        var package = Tables.WeekPackages.Datas.FirstOrDefault(row => row.Id == request.Id);
        if (package == null || bought.Contains(request.Id))
            throw new RequestRejectedException(Msg.RESULT.Fail);

        var price = PriceIn(package.Consumes, request.Type);
        player.Pay(price);
        bought.Add(request.Id);
        var gold = Tables.GoldPacks.Datas.First(pack => pack.Id == package.DiamondBuyMoneyId).Awards;
        return new() { Consumes = { price }, Awards = { player.Give([Chests.Award(package.BoxId), .. gold]) } };
    }

    internal static void BeginDay(Msg.CSRspLogin login)
    {
        login.MoneyBoxDayCount = 0;
        ResetCounts(login, Msg.LIMITBUYTYPE.Day);
    }

    internal static void BeginWeek(Msg.CSRspLogin login)
    {
        login.ValuablePackage = new();
        ResetCounts(login, Msg.LIMITBUYTYPE.Week);
    }

    /// <summary>Gives the goods to a player who has paid for them.</summary>
    internal static List<Msg.Award> Deliver(Player player, Msg.ShopData offer, uint count)
    {
        if (IsSoldOut(player.Login, offer, count))
            throw new RequestRejectedException(Msg.RESULT.Fail);

        var counts = (player.Login.ShopBuyCounts ??= new()).BuyCounts;
        counts[offer.Id] = counts.GetValueOrDefault(offer.Id) + count;
        var awards = Enumerable.Repeat(Contents(offer), (int)count).SelectMany(contents => contents).Select(award => award.Clone());
        return Util.MergeAwards(player.Give(awards).Select(award => award.Clone()));
    }

    /// <summary>True if the player may not buy that many more.</summary>
    internal static bool IsSoldOut(Msg.CSRspLogin login, Msg.ShopData offer, uint count) => offer.BuyType != Msg.LIMITBUYTYPE.Null
        && (login.ShopBuyCounts?.BuyCounts.GetValueOrDefault(offer.Id) ?? 0) + count > offer.LimitBuyCount;

    internal static Msg.Consume PriceIn(IEnumerable<Msg.Consume>? prices, Msg.ITEMTYPE currency) =>
        prices?.FirstOrDefault(price => price.Type == currency) ?? throw new RequestRejectedException(Msg.RESULT.Fail);

    private static IEnumerable<Msg.Award> Contents(Msg.ShopData offer) => offer.Type == Msg.GOODSTYPE.Box
        ? [Chests.Award(offer.ItemId)]
        : Tables.Goods.Datas.First(goods => goods.Id == offer.ItemId).LotteryAwards.SelectMany(part => part.Awards);

    // Offers of which the player already owns everything are not sold, because they would only get coins.
    private static bool OwnsAll(Msg.CSRspLogin login, Msg.ShopData offer) =>
        offer.Type == Msg.GOODSTYPE.Goods && Contents(offer).All(award => Purse.OwnsPermanently(login, award));

    private static void ResetCounts(Msg.CSRspLogin login, Msg.LIMITBUYTYPE type)
    {
        foreach (var offer in Tables.Shop.Datas.Where(offer => offer.BuyType == type))
            login.ShopBuyCounts?.BuyCounts.Remove(offer.Id);
    }
}
