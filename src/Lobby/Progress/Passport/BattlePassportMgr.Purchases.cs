namespace Skirmish.Lobby;

/// <content>
/// Purchases for the passport: the golden passport (in a normal and a luxury version), levels, and a shop that takes surplus medals.
/// </content>
public sealed partial class BattlePassportMgr
{
    public readonly Signal NotifyUpdateShop = new();

    private readonly PassOffer _offer = new(
        ShopMgr.GetBattlePassportChargeData,
        Msg.CHARGE_TYPE.BattleStageCard, Msg.CHARGE_TYPE.BattleStageCardDiscount, Msg.DISCOUNT_TICKET_TYPE.BattleStageRmbCommon);
    private readonly PassOffer _luxuryOffer = new(
        ShopMgr.GetBattlePassportLuxuryChargeData,
        Msg.CHARGE_TYPE.RichBattleStageCard, Msg.CHARGE_TYPE.RichBattleStageCardDiscount,
        Msg.DISCOUNT_TICKET_TYPE.BattleStageRmbRich);

    [Flags]
    public enum eBPDiscountState { None = 1, CommonDiscount = 2, DiscountTicket = 4 }

    /// <summary>How the golden passport can be paid for.</summary>
    public Msg.BATTLESTAGECARDBUY_TYPE BPBuyType { get; private set; }
    public Msg.BATTLESTAGECARDBUY_TYPE BPLuxuryBuyType => Msg.BATTLESTAGECARDBUY_TYPE.BattlestagecardbuyAll;

    public DateTime BPDisStartDate => _offer.Begin;
    public DateTime BPDisEndDate => _offer.End;
    public DateTime BPLuxuryDisStartDate => _luxuryOffer.Begin;
    public DateTime BPLuxuryDisEndDate => _luxuryOffer.End;

    /// <summary>The charge that <see cref="GetDiscountState"/> has chosen last.</summary>
    public Msg.ChargeData? UseChargeData => _offer.Chosen;
    public Msg.ChargeData? LuxUseChargeData => _luxuryOffer.Chosen;

    /// <summary>When the price of the chosen charge ends; null if it does not end.</summary>
    public DateTime? GetDiscountEnd(bool isLuxury) => (isLuxury ? _luxuryOffer : _offer).ChosenUntil;

    /// <summary>Number of medals that come with the luxury version.</summary>
    public uint LuxuryMedalCnt => (uint)Item.Sum(Tables.CommonCfgInfo.RichBattleStageCardAward, Msg.ITEMTYPE.Medal);

    public bool IsBPRMBDis => AcceptsRealMoney(BPBuyType) && _offer.IsReduced;
    public bool IsBPLuxuryRMBDis => AcceptsRealMoney(BPLuxuryBuyType) && _luxuryOffer.IsReduced;

    public static IReadOnlyList<Msg.BattleStageGoodsData> ShopDatas => Tables.PassportGoods.Datas;

    public static Msg.BattleStageGoodsData? GetShopItem(uint id) => ShopDatas.FirstOrDefault(row => row.Id == id);

    /// <param name="bSupRMB">True for the normal version, false for the luxury one.</param>
    public eBPDiscountState GetDiscountState(bool bSupRMB, out uint prePrice, out uint curPrice) => bSupRMB
        ? _offer.Choose(IsBPRMBDis, out prePrice, out curPrice)
        : _luxuryOffer.Choose(IsBPLuxuryRMBDis, out prePrice, out curPrice);

    /// <summary>True if this version is sold for real money.</summary>
    public bool IsForMoney(bool isLuxury) => PayManager.PayOpened && AcceptsRealMoney(isLuxury ? BPLuxuryBuyType : BPBuyType);

    /// <summary>Buys the golden passport with an in-game currency.</summary>
    public void ReqBuyBP(bool bLuxury) => Server.RequestAndWait(new Msg.CSReqBuyBattleStageCard { IsRich = bLuxury });

    public void ReqBuyBPLv(uint endLv) => Server.RequestAndWait(new Msg.CSReqBuyBattleStageLevel { Level = endLv });

    /// <summary>Pays with surplus medals.</summary>
    public void ReqBuyItem(uint id) => Server.Request(new Msg.CSReqBuyBattleStageGoods { Id = id });

    private static bool AcceptsRealMoney(Msg.BATTLESTAGECARDBUY_TYPE type) =>
        type is Msg.BATTLESTAGECARDBUY_TYPE.BattlestagecardbuyAll or Msg.BATTLESTAGECARDBUY_TYPE.BattlestagecardbuyRmb;

    private void UpdateDiscountDates()
    {
        _offer.ReadDates();
        _luxuryOffer.ReadDates(_offer);
    }

    private void UnlockPass()
    {
        IsHonour = true;
        LevelUpDlg.Raise(new(CurLv, CurLv, IsPassBought: true));
        BPMedalChgDlg.Raise();
        UnlockStateDlg.Raise();
    }

    [OnMessage]
    private void RspBuyBP(Msg.CSRspBuyBattleStageCard rsp) => UnlockPass();

    [OnMessage]
    private void NtfDeliver(Msg.CSNtfPay pay)
    {
        if (Tables.Charges.Datas.FirstOrDefault(row => row.Id == pay.GoodsId)?.Type is Msg.CHARGE_TYPE.BattleStageCard
            or Msg.CHARGE_TYPE.BattleStageCardDiscount or Msg.CHARGE_TYPE.RichBattleStageCard
            or Msg.CHARGE_TYPE.RichBattleStageCardDiscount)
            UnlockPass();
    }

    [OnMessage]
    private void RspBuyBPLv(Msg.CSRspBuyBattleStageLevel rsp)
    {
        (PreLv, PreMedalCnt) = (CurLv, CurMedalCnt);
        (CurLv, CurMedalCnt) = (rsp.Level, 0);
        LevelUpDlg.Raise(new(PreLv, CurLv));
        BPMedalChgDlg.Raise();
        UnlockStateDlg.Raise();
    }

    [OnMessage]
    private void RspBuyItem(Msg.CSRspBuyBattleStageGoods rsp)
    {
        if (GetShopItem(rsp.Id) is { } goods)
            TradeMedal -= Math.Min(TradeMedal, goods.Medal);
        NotifyUpdateShop.Raise();
    }
}
