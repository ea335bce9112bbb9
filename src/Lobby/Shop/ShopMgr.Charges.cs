namespace Skirmish.Lobby;

/// <content>Purchases with real money, and the bonus for them.</content>
public sealed partial class ShopMgr
{
    /// <summary>The bonus for the next payment; 0 if there is none.</summary>
    public uint CurChargeFBId { get; private set; }
    public Msg.CHARGEACTIVITYSTATE ChargeFBState { get; private set; }
    public bool HasChargeFBAward => CurChargeFBId != 0 && ChargeFBState == Msg.CHARGEACTIVITYSTATE.CanGet;

    // Some charges only exist on one platform.
    private static IEnumerable<Msg.ChargeData> Charges =>
        Tables.Charges.Datas.Where(charge => (int)charge.ChannelType == AccountPayBridge.Instance.GetPayChannelId());

    /// <summary>Charges for diamonds.</summary>
    public static List<Msg.ChargeData> GetChargeDatas() => GetCharges(Msg.CHARGE_TYPE.Commom);

    public static Msg.ChargeData? GetChargeDataByMonthCard() => GetCharges(Msg.CHARGE_TYPE.Monthcard).FirstOrDefault();

    public static List<Msg.ChargeData> GetBattlePassportChargeData() =>
        GetCharges(Msg.CHARGE_TYPE.BattleStageCard, Msg.CHARGE_TYPE.BattleStageCardDiscount);

    public static List<Msg.ChargeData> GetBattlePassportLuxuryChargeData() =>
        GetCharges(Msg.CHARGE_TYPE.RichBattleStageCard, Msg.CHARGE_TYPE.RichBattleStageCardDiscount);

    public static Msg.ChargeData? GetChargeDataById(uint id) => Tables.Charges.Datas.FirstOrDefault(charge => charge.Id == id);

    /// <summary>The price of an offer in real money; null if it is sold for in-game currencies.</summary>
    public static Msg.ChargeData? GetChargeDataByGiftId(uint gid) =>
        GetCharges(Msg.CHARGE_TYPE.Shop).Find(charge => charge.PrivateData == gid);

    /// <summary>The bonus for the next payment.</summary>
    public Msg.ChargeActivityData? GetCurChargeFBData() =>
        Tables.ChargeActivities.Datas.FirstOrDefault(row => row.Id == CurChargeFBId);

    /// <param name="awardId">The award that the player has chosen.</param>
    public void ReqGetCFBAward(uint awardId, Action<Msg.CSRspGetChargeActivityAward?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqGetChargeActivityAward { AwardId = awardId }, callback);

    [OnMessage]
    private void RspGetCFBAward(Msg.CSRspGetChargeActivityAward rsp) =>
        SetChargeActivity(new() { Id = rsp.NewActivityId, State = Msg.CHARGEACTIVITYSTATE.CanNotGet });

    [OnMessage]
    private void NtfCFB(Msg.CSNtfChargeActivity activity) =>
        SetChargeActivity(new() { Id = activity.Id, State = Msg.CHARGEACTIVITYSTATE.CanGet });

    [OnMessage]
    private void NtfDeliver(Msg.CSNtfPay pay)
    {
        var charge = GetChargeDataById(pay.GoodsId);
        if (charge?.Type == Msg.CHARGE_TYPE.Shop)
            CountPurchase(charge.PrivateData, 1);
        if (charge?.Type == Msg.CHARGE_TYPE.CupPackage)
            SetDanGift(pay.CupPackage, pay.CupPackageEndTime);
    }

    private static List<Msg.ChargeData> GetCharges(params Msg.CHARGE_TYPE[] types) =>
        [.. Charges.Where(charge => types.Contains(charge.Type))];

    private void SetChargeActivity(Msg.CSDTChargeActivity? activity)
    {
        (CurChargeFBId, ChargeFBState) = (activity?.Id ?? 0, activity?.State ?? Msg.CHARGEACTIVITYSTATE.Null);
        if (GetCurChargeFBData() == null)
            (CurChargeFBId, ChargeFBState) = (0, Msg.CHARGEACTIVITYSTATE.Null);
        ChargeFBDlg.Raise();
    }
}
