namespace Skirmish.Lobby;

/// <summary>The price of a version of the golden passport in real money: normal, or reduced for a limited time or with a coupon.</summary>
/// <param name="charges">All charges (products for real money) for this version.</param>
/// <param name="normalType">The type of the normal charge.</param>
/// <param name="couponType">The type of charges with a coupon.</param>
internal sealed class PassOffer(
    Func<List<Msg.ChargeData>> charges, Msg.CHARGE_TYPE normalType, Msg.CHARGE_TYPE couponType, Msg.DISCOUNT_TICKET_TYPE couponKind)
{
    private const uint FullPrice = 0;
    private const uint LimitedTime = 1;

    public List<Msg.ChargeData> Charges => charges();

    /// <summary>The charge that <see cref="Choose"/> has selected last.</summary>
    public Msg.ChargeData? Chosen { get; private set; }

    /// <summary>When the price of the chosen charge ends. Null if it does not end.</summary>
    public DateTime? ChosenUntil { get; private set; }

    public DateTime Begin { get; private set; }
    public DateTime End { get; private set; }
    public bool IsReduced => ServerClock.Instance.GetSvrDateTime() is var now && now >= Begin && now < End;

    private Msg.ChargeData? Reduced => Charges.Find(charge => charge.PrivateData == LimitedTime);

    /// <summary>Reads when the price is reduced. If this version has no dates, those of <paramref name="fallback"/> apply.</summary>
    public void ReadDates(PassOffer? fallback = null)
    {
        if ((Reduced ?? fallback?.Reduced) is not { } charge)
            return;
        var (begin, end) = Sales.TimeOf(charge.LimitBeginTime, charge.LimitEndTime, ServerClock.Instance.GetSvrDateTime());
        if (charge.LimitBeginTime != "")
            Begin = begin;
        if (charge.LimitEndTime != "")
            End = end;
    }

    /// <summary>Selects the cheapest charge that is available to the player.</summary>
    /// <param name="normalPrice">0 if it is not sold at the normal price.</param>
    /// <param name="price">The reduced price; 0 if there is none.</param>
    public BattlePassportMgr.eBPDiscountState Choose(bool isReduced, out uint normalPrice, out uint price)
    {
        var coupon = BagDataMgr.Instance.GetOwendCouponByType(couponKind);
        var normalCharge = Charges.Find(charge => charge.Type == normalType && charge.PrivateData == FullPrice);
        var reducedCharge = Charges
            .FindAll(charge => charge.PrivateData == LimitedTime
                ? isReduced
                : charge.Type == couponType && charge.PrivateData == coupon?.Id)
            .MinBy(Util.GetPayShowPrice);
        (normalPrice, price) = (PriceOf(normalCharge), PriceOf(reducedCharge));

        if (reducedCharge == null || normalCharge != null && normalPrice < price)
        {
            (Chosen, ChosenUntil, price) = (normalCharge, null, 0);
            return BattlePassportMgr.eBPDiscountState.None;
        }
        Chosen = reducedCharge;
        ChosenUntil = reducedCharge.PrivateData == LimitedTime ? End
            : coupon!.FailureTime > 0 ? ServerClock.Instance.GetSvrDateTime(coupon.FailureTime)
            : null;
        return reducedCharge.PrivateData == LimitedTime
            ? BattlePassportMgr.eBPDiscountState.CommonDiscount : BattlePassportMgr.eBPDiscountState.DiscountTicket;
    }

    private static uint PriceOf(Msg.ChargeData? charge) => charge == null ? 0 : Util.GetPayShowPrice(charge);
}
