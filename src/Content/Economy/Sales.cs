namespace Skirmish.Content;

/// <summary>
/// When goods are sold, and at what price. The client displays these prices and the server charges them, so both must use these
/// rules, with the server's date.
/// </summary>
public static class Sales
{
    // Periods that begin in this year are repeated every year.
    private const int YearlyMarker = 1;

    /// <summary>The beginning is inclusive, the end is exclusive. An empty text means that there is no limit.</summary>
    public static bool IsWithin(string begin, string end, DateTime now)
    {
        var period = TimeOf(begin, end, now);
        return period.Begin <= now && now < period.End;
    }

    /// <summary>
    /// Reads a period. If it begins in the year 1, it repeats every year, and the current or next occurrence is returned. Such a
    /// period ends in the year 1, or in the year 2 if it includes New Year.
    /// </summary>
    public static (DateTime Begin, DateTime End) TimeOf(string begin, string end, DateTime now)
    {
        var beginDate = begin == "" ? DateTime.MinValue : Utility.ToDate(begin);
        var endDate = end == "" ? DateTime.MaxValue : Utility.ToDate(end);
        if (begin == "" || end == "" || beginDate.Year != YearlyMarker || endDate.Year > YearlyMarker + 1)
            return (beginDate, endDate);

        var years = now.Year - endDate.Year;
        if (endDate.AddYears(years) < now)
            years++;
        return (beginDate.AddYears(years), endDate.AddYears(years));
    }

    /// <summary>The diamonds of a payment, without the bonus. Only the total of diamond packs includes it.</summary>
    public static uint DiamondsOf(Msg.ChargeData charge) =>
        charge.Type == Msg.CHARGE_TYPE.Commom ? charge.Diamond - charge.GiveDiamond : charge.Diamond;

    /// <summary>Goods can only be new, or not released yet, if both dates are set.</summary>
    public static bool IsNew(Msg.ShopData offer, DateTime now) =>
        offer is { NewProductBeginTime: not "", NewProductEndTime: not "" }
        && IsWithin(offer.NewProductBeginTime, offer.NewProductEndTime, now);

    /// <summary>New goods cannot be bought with gold.</summary>
    public static bool IsNewLimit(Msg.ITEMTYPE currency) => currency == Msg.ITEMTYPE.Money;

    public static bool IsReleased(Msg.ShopData offer, DateTime now) =>
        offer.NewProductEndTime == "" || IsWithin(offer.NewProductBeginTime, "", now);

    public static bool IsOnSale(Msg.ShopData offer, DateTime now) =>
        IsWithin(offer.LimitBeginTime, offer.LimitEndTime, now) && IsReleased(offer, now);

    /// <summary>The end is inclusive. If both texts are empty, there is no discount.</summary>
    public static bool IsReduced(string begin, string end, DateTime now)
    {
        var period = TimeOf(begin, end, now);
        return (begin != "" || end != "") && period.Begin <= now && now <= period.End;
    }

    /// <summary>The current prices of one item, in the currencies that can buy it.</summary>
    public static List<Msg.Consume> PricesOf(Msg.ShopData offer, DateTime now)
    {
        var isNew = IsNew(offer, now);
        var prices = offer.Consumes.Where(price => !(isNew && IsNewLimit(price.Type))).Select(price => price.Clone()).ToList();
        if (!IsReduced(offer.OnSailBeginTime, offer.OnSailEndTime, now))
            prices.ForEach(Util.ResetFee);
        return prices;
    }

    /// <summary>A coupon applies to the full price.</summary>
    public static uint WithCoupon(uint listPrice, double discount) => (uint)(listPrice * (decimal)discount);
}
