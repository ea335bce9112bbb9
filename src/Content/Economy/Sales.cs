namespace Skirmish.Content;

/// <summary>
/// When things are sold, and for how much. Players read prices by these rules and the server takes them, so both have to ask here,
/// with the server's own date.
/// </summary>
public static class Sales
{
    private const int EveryYear = 1;

    /// <summary>From the first moment on, and until just before the last one. A missing text is no limit.</summary>
    public static bool IsWithin(string begin, string end, DateTime now)
    {
        var time = TimeOf(begin, end, now);
        return time.Begin <= now && now < time.End;
    }

    /// <summary>
    /// From when until when it is. Of what comes back every year, the time that is now or comes next: it begins in the year 1, and
    /// ends then or, over New Year, in the year 2.
    /// </summary>
    public static (DateTime Begin, DateTime End) TimeOf(string begin, string end, DateTime now)
    {
        var first = begin == "" ? DateTime.MinValue : Utility.ToDate(begin);
        var last = end == "" ? DateTime.MaxValue : Utility.ToDate(end);
        if (begin == "" || end == "" || first.Year != EveryYear || last.Year > EveryYear + 1)
            return (first, last);

        var years = now.Year - last.Year;
        if (last.AddYears(years) < now)
            years++;
        return (first.AddYears(years), last.AddYears(years));
    }

    /// <summary>Things are new, or not sold yet, only if it is known for how long.</summary>
    public static bool IsNew(Msg.ShopData offer, DateTime now) =>
        offer is { NewProductBeginTime: not "", NewProductEndTime: not "" }
        && IsWithin(offer.NewProductBeginTime, offer.NewProductEndTime, now);

    /// <summary>New things are not sold for gold.</summary>
    public static bool IsNewLimit(Msg.ITEMTYPE currency) => currency == Msg.ITEMTYPE.Money;

    public static bool IsReleased(Msg.ShopData offer, DateTime now) =>
        offer.NewProductEndTime == "" || IsWithin(offer.NewProductBeginTime, "", now);

    public static bool IsOnSale(Msg.ShopData offer, DateTime now) =>
        IsWithin(offer.LimitBeginTime, offer.LimitEndTime, now) && IsReleased(offer, now);

    /// <summary>Reduced prices count, also at the last moment. Without either text there is no reduction.</summary>
    public static bool IsReduced(string begin, string end, DateTime now)
    {
        var time = TimeOf(begin, end, now);
        return (begin != "" || end != "") && time.Begin <= now && now <= time.End;
    }

    /// <summary>What one of it costs at the moment, in the currencies that buy it.</summary>
    public static List<Msg.Consume> PricesOf(Msg.ShopData offer, DateTime now)
    {
        var isNew = IsNew(offer, now);
        var prices = offer.Consumes.Where(price => !(isNew && IsNewLimit(price.Type))).Select(price => price.Clone()).ToList();
        if (!IsReduced(offer.OnSailBeginTime, offer.OnSailEndTime, now))
            prices.ForEach(Util.ResetFee);
        return prices;
    }

    /// <summary>A coupon counts from the full price.</summary>
    public static uint WithCoupon(uint full, double discount) => (uint)(full * (decimal)discount);
}
