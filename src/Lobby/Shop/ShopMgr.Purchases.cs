namespace Skirmish.Lobby;

/// <content>Purchases. The costs and goods in the replies are applied automatically, see <see cref="Gains"/>.</content>
public sealed partial class ShopMgr
{
    public void ReqBuyGoldChest(Action<Msg.CSRspBuyMoneyBox?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSHead { MsgId = Msg.CSMsgID.ReqBuyMoneyBox }, callback);

    public void ReqDiamondBuyGold(uint id, Msg.ITEMTYPE tp, Action<Msg.CSRspDiamondBuyMoney?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqDiamondBuyMoney { Id = id, Type = tp }, callback);

    public void ReqBuyVP(uint vpId, Msg.ITEMTYPE tp, Action<Msg.CSRspBuyValuablePackage?>? callback = null) =>
        Server.RequestAndWait<Msg.CSRspBuyValuablePackage>(new Msg.CSReqBuyValuablePackage { Id = vpId, Type = tp }, rsp =>
        {
            if (rsp != null && _vpBoughtIds.Add(vpId))
                VPChgDlg.Raise();
            callback?.Invoke(rsp);
        });

    public IEnumerable<Msg.LotteryPiece> PieceLotteries => _pieces.Values.OrderBy(lottery => lottery.Type);

    /// <summary>A lottery for pieces, which may also give the complete item. Null if there is none of this type.</summary>
    public Msg.LotteryPiece? GetPieceLottery(Msg.LOTTERYTYPE type) => _pieces.GetValueOrDefault((uint)type);

    public void ReqBuyRoleSkinChip(Msg.LOTTERYTYPE buyType, Action<Msg.CSRspBuyPiece?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqBuyPiece { Type = buyType }, callback);

    public void ReqBuyMallGift(uint shopId, Msg.ITEMTYPE tp, uint cnt, Action<Msg.CSRspBuyGoods?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqBuyGoods { Id = shopId, Type = tp, Count = cnt }, callback);

    public void ReqBuyDayRune(uint runeId, Action<Msg.CSRspBuyDayCrystal?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqBuyDayCrystal { CrystalId = runeId }, callback);

    public void ReqRefreshDayRune(Msg.ITEMTYPE feeTp, Action<Msg.CSRspRefreshDayCrystal?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqRefreshDayCrystal { Type = feeTp }, callback);

    /// <param name="reqIdx">The index of the lottery's price.</param>
    public void ReqLottery(uint reqIdx, Action<Msg.CSRspLottery?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqLottery { Index = reqIdx }, callback);

    [OnMessage]
    private void RspBuyGoldChest(Msg.CSRspBuyMoneyBox rsp)
    {
        GSTodayBuyTimes = rsp.MoneyBoxDayCount;
        GoldChgDlg.Raise();
    }

    // If several are bought at once, the reply contains a price for each of them.
    [OnMessage]
    private void RspBuyMallGift(Msg.CSRspBuyGoods rsp) => CountPurchase(rsp.Id, (uint)Math.Max(1, rsp.Consumes.Count));

    [OnMessage]
    private void RspLottery(Msg.CSRspLottery rsp)
    {
        LotteryLuckValue = rsp.Lucky;
        LotteryDataChgDlg.Raise();
    }

    private void CountPurchase(uint shopId, uint count)
    {
        if (GetGiftData(shopId) is not { } offer)
            return;
        if (offer is MallGiftDataSpc lossStreakOffer)
            lossStreakOffer.SetState(false);
        offer.BoughtCnt += count;
        MallDataChgDlg.Raise();
    }
}
