namespace Skirmish.Lobby;

/// <summary>The price of a pass in real money: the normal price, and reduced ones for a limited time or with a coupon.</summary>
/// <param name="charges">All charges for this pass.</param>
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

    /// <summary>When its price ends. Null if it does not end.</summary>
    public DateTime? ChosenUntil { get; private set; }

    public DateTime Begin { get; private set; }
    public DateTime End { get; private set; }
    public bool IsReduced => ServerClock.Instance.GetSvrDateTime() is var now && now >= Begin && now < End;

    private Msg.ChargeData? Reduced => Charges.Find(charge => charge.PrivateData == LimitedTime);

    /// <summary>Reads when the price is reduced. If this pass has no dates of its own, those of the other pass apply.</summary>
    public void ReadDates(PassOffer? other = null)
    {
        if ((Reduced ?? other?.Reduced) is not { } charge)
            return;
        var (begin, end) = Sales.TimeOf(charge.LimitBeginTime, charge.LimitEndTime, ServerClock.Instance.GetSvrDateTime());
        if (charge.LimitBeginTime != "")
            Begin = begin;
        if (charge.LimitEndTime != "")
            End = end;
    }

    /// <summary>Selects the cheapest charge that is available to the player.</summary>
    /// <param name="normalPrice">0 if the pass is not sold at the normal price.</param>
    /// <param name="price">The reduced price; 0 if there is none.</param>
    public BattlePassportMgr.eBPDiscountState Choose(bool isReduced, out uint normalPrice, out uint price)
    {
        var owned = BagDataMgr.Instance.GetOwendCouponByType(couponKind);
        var full = Charges.Find(charge => charge.Type == normalType && charge.PrivateData == FullPrice);
        var cheap = Charges
            .FindAll(charge => charge.PrivateData == LimitedTime
                ? isReduced
                : charge.Type == couponType && charge.PrivateData == owned?.Id)
            .MinBy(Util.GetPayShowPrice);
        (normalPrice, price) = (PriceOf(full), PriceOf(cheap));

        if (cheap == null || full != null && normalPrice < price)
        {
            (Chosen, ChosenUntil, price) = (full, null, 0);
            return BattlePassportMgr.eBPDiscountState.None;
        }
        Chosen = cheap;
        ChosenUntil = cheap.PrivateData == LimitedTime ? End
            : owned!.FailureTime > 0 ? ServerClock.Instance.GetSvrDateTime(owned.FailureTime)
            : null;
        return cheap.PrivateData == LimitedTime
            ? BattlePassportMgr.eBPDiscountState.CommonDiscount : BattlePassportMgr.eBPDiscountState.DiscountTicket;
    }

    private static uint PriceOf(Msg.ChargeData? charge) => charge == null ? 0 : Util.GetPayShowPrice(charge);
}
