namespace Skirmish.Client;

/// <summary>Tells the player that they have too little of a currency, and offers to open the place where they can get more.</summary>
public static class UIPopupToken
{
    private const uint TicketTab = 6;

    public static void Show(Msg.ITEMTYPE tp, uint missingAmount = 0)
    {
        var (textKey, openSource) = FindSource(tp, missingAmount);
        UIPopupDialog.Confirm(
            Texts.Get($"Token_{textKey}_Title"), Texts.Get($"Token_{textKey}_Des"), openSource,
            Texts.Get("Token_D_btn"), Texts.Get("Cancel"));
    }

    /// <summary>Offers to exchange diamonds for the missing money. Returns false if the player has too few diamonds.</summary>
    public static bool OfferMoney(uint missingAmount)
    {
        if (Tables.GoldPacks.Datas.Count == 0 || !AwardConsumeHandler.CheckCanConsume(PackFor(missingAmount).Consumes, showTips: false))
            return false;
        Show(Msg.ITEMTYPE.Money, missingAmount);
        return true;
    }

    private static (string TextKey, Action OpenSource) FindSource(Msg.ITEMTYPE tp, uint missingAmount) => tp switch
    {
        Msg.ITEMTYPE.Money => ("G", () => UIHallShopConfirm.ShowDiamondBuyGold(PackFor(missingAmount))),
        Msg.ITEMTYPE.SkinPiece => ("SC", () => UIHallMall.Go(eMallType.Lottery)),
        Msg.ITEMTYPE.SoulStone => ("WS", () => UIHallMall.Go(eMallType.Lottery)),
        Msg.ITEMTYPE.LotteryTicket => ("LT", BuyTickets),
        Msg.ITEMTYPE.SoulCrystal => ("Atma", () => UIHallMall.Go(eMallType.Recommend)),
        _ => ("D", () => UIHallMall.Go(eMallType.IAP)),
    };

    private static void BuyTickets()
    {
        if (ShopMgr.Instance.GetGiftDatas(TicketTab).FirstOrDefault() is { } tickets)
            UIHallShopConfirm.ShowBuyGift(tickets);
    }

    // The smallest pack that covers the missing amount, or else the largest.
    private static Msg.DiamondBuyMoneyData PackFor(uint missingAmount) =>
        Tables.GoldPacks.Datas.FirstOrDefault(pack => Item.Sum(pack.Awards, Msg.ITEMTYPE.Money) >= missingAmount)
            ?? Tables.GoldPacks.Datas[^1];
}
