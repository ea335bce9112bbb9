namespace Skirmish.Backend;

/// <summary>Sells a few charms per day, each of them once. Players can pay to get other ones.</summary>
public static class RuneStall
{
    private const int OfferCount = 6;

    // The price of a charm by its quality, and how many are sold together.
    private static readonly (Msg.ITEMTYPE Currency, uint Price, uint Count)[] Prices =
        [(Msg.ITEMTYPE.Money, 15, 10), (Msg.ITEMTYPE.Money, 60, 4), (Msg.ITEMTYPE.Diamond, 15, 2)];

    [RequestHandler(Msg.CSMsgID.ReqBuyDayCrystal)]
    public static Msg.CSRspBuyDayCrystal Buy(Player player, Msg.CSReqBuyDayCrystal request)
    {
        var offer = player.Login.DayCrystal?.Crystals.GetValueOrDefault(request.CrystalId);
        if (offer is not { IsBuy: false })
            throw new RequestRejectedException(Msg.RESULT.Fail);

        var price = new Msg.Consume { Type = offer.ConsumeType, Para = { (int)(offer.ConsumeCount * offer.Count) } };
        player.Pay(price);
        offer.IsBuy = true;
        var vipBonus = (decimal)(Tables.GetVip(player.Login.Vip?.Lvl ?? 0)?.CrystalCoefficient ?? 0);
        var count = (int)Math.Ceiling(offer.Count * (1 + vipBonus));
        var charms = new Msg.Award { Type = Msg.ITEMTYPE.Crystal, Para = { (int)offer.Id, count } };
        return new() { CrystalId = offer.Id, Consumes = { price }, Awards = { player.Give(charms) } };
    }

    [RequestHandler(Msg.CSMsgID.ReqRefreshDayCrystal)]
    public static Msg.CSRspRefreshDayCrystal Refresh(Player player, Msg.CSReqRefreshDayCrystal request)
    {
        var refreshCount = (player.Login.DayCrystal?.RereshCount ?? 0) + 1;
        var price = Mall.PriceIn(Tables.RuneRefreshes.Datas.FirstOrDefault(row => row.Count == refreshCount)?.Consumes, request.Type);
        player.Pay(price);
        player.Login.DayCrystal = CreateStall(player.Login, refreshCount);
        return new() { Type = request.Type, Consumes = { price }, DayCrystal = player.Login.DayCrystal };
    }

    internal static void BeginDay(Msg.CSRspLogin login) => login.DayCrystal = CreateStall(login, 0);

    private static Msg.CSDTDayCrystal CreateStall(Msg.CSRspLogin login, uint refreshCount)
    {
        var charms = Charms.AvailableTo(login).ToArray();
        Random.Shared.Shuffle(charms);
        var stall = new Msg.CSDTDayCrystal { RereshCount = refreshCount };
        foreach (var charm in charms.Take(OfferCount))
        {
            var (currency, price, count) = Prices[Math.Clamp((int)charm.Quality - 1, 0, Prices.Length - 1)];
            stall.Crystals[charm.Id] = new() { Id = charm.Id, Count = count, ConsumeType = currency, ConsumeCount = price };
        }
        return stall;
    }
}
