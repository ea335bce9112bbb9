namespace Skirmish.Lobby;

/// <summary>What a pass costs in real money: its usual price, and reduced ones for a while or for a ticket.</summary>
/// <param name="charges">All that may be paid for it.</param>
/// <param name="forTicket">The kind that owners of a ticket pay.</param>
internal sealed class PassOffer(
    Func<List<Msg.ChargeData>> charges, Msg.CHARGE_TYPE usual, Msg.CHARGE_TYPE forTicket, Msg.DISCOUNT_TICKET_TYPE ticket)
{
    private const uint Always = 0;
    private const uint ForAWhile = 1;

    public List<Msg.ChargeData> Charges => charges();

    /// <summary>The charge that was chosen last.</summary>
    public Msg.ChargeData? Chosen { get; private set; }

    public DateTime Begin { get; private set; }
    public DateTime End { get; private set; }
    public bool IsReduced => SelfPlayerInfo.Instance.GetSvrDateTime() is var now && now >= Begin && now < End;

    /// <summary>The ticket that he would use; null without one.</summary>
    public Msg.CouponData? Ticket => Tables.Coupons.Datas
        .FirstOrDefault(coupon => coupon.Type == ticket && Holding.Of(Msg.ITEMTYPE.DiscountTicket)?.Count((int)coupon.Id) > 0);

    /// <summary>Reads when it is reduced; as the other pass where nothing else is said.</summary>
    public void ReadDates(PassOffer? other = null)
    {
        if ((Reduced ?? other?.Reduced) is not { } charge)
            return;
        if (charge.LimitBeginTime != "")
            Begin = Utility.ToDate(charge.LimitBeginTime);
        if (charge.LimitEndTime != "")
            End = Utility.ToDate(charge.LimitEndTime);
    }

    /// <param name="usualPrice">0 when it can't be had at that price.</param>
    /// <param name="price">The reduced one; 0 when there is none.</param>
    public BattlePassportMgr.eBPDiscountState Choose(bool isReduced, out uint usualPrice, out uint price)
    {
        (usualPrice, price) = (0, 0);
        var (state, owned) = (BattlePassportMgr.eBPDiscountState.None, Ticket);
        foreach (var charge in Charges)
        {
            var asked = Util.GetPayShowPrice(charge);
            var isCheaper = price == 0 || asked < price;
            if (charge.PrivateData == ForAWhile)
            {
                if (isReduced && isCheaper)
                    (price, Chosen, state) = (asked, charge, BattlePassportMgr.eBPDiscountState.CommonDiscount);
            }
            else if (owned != null && charge.Type == forTicket && charge.PrivateData == owned.Id)
            {
                if (isCheaper)
                    (price, Chosen, state) = (asked, charge, BattlePassportMgr.eBPDiscountState.DiscountTicket);
            }
            else if (charge.Type == usual && charge.PrivateData == Always)
            {
                usualPrice = asked;
                if (!isReduced && isCheaper)
                    (Chosen, state) = (charge, BattlePassportMgr.eBPDiscountState.None);
            }
        }
        return state;
    }

    private Msg.ChargeData? Reduced => Charges.FirstOrDefault(charge => charge.PrivateData == ForAWhile);
}
