namespace Skirmish.Lobby;

/// <content>Coupons.</content>
public sealed partial class BagDataMgr
{
    private readonly List<GoodsCoupon> _coupons = [];

    /// <summary>Those that are still good: by what they are for, then the best first.</summary>
    private IEnumerable<GoodsCoupon> Coupons => _coupons.Where(coupon => !coupon.IsExpired)
        .OrderByDescending(coupon => coupon.DiscountTicketType).ThenBy(coupon => coupon.Discount).ThenBy(EndOf);

    /// <summary>What a purchase can be made cheaper with, one of each kind, the best first.</summary>
    public List<GoodsCoupon> GetShopCoupons(Msg.DISCOUNT_TICKET_TYPE type) =>
        [.. Coupons.Where(coupon => coupon.DiscountTicketType == type).DistinctBy(coupon => coupon.Id)];

    /// <summary>The best one for such a purchase, and of its kind the one that ends first.</summary>
    public GoodsCoupon? GetOwendCouponByType(Msg.DISCOUNT_TICKET_TYPE type) => GetShopCoupons(type).FirstOrDefault();

    private static long EndOf(GoodsCoupon coupon) => coupon.FailureTime == 0 ? long.MaxValue : coupon.FailureTime;

    private void InitCoupons(Msg.CSRspLogin login)
    {
        _coupons.Clear();
        foreach (var kind in login.Coupon)
            if (uint.TryParse(kind.Id, out var id) && Tables.GetCoupon(id) is { } row)
                _coupons.AddRange(kind.EndTimes.Select(end => new GoodsCoupon(row, end)));
    }

    private void ChangeCoupons(Item item)
    {
        if (Tables.GetCoupon((uint)item.Id) is not { } row)
            return;
        for (var i = 0; i < item.Count; i++)
            _coupons.Add(new(row, item.EndTime));
        for (var i = item.Count; i < 0; i++)
            UseCoupon(row.Id);
        DataChangeDlg.Raise();
    }

    // Of several good ones the one that ends first, as the server does it.
    private void UseCoupon(uint id)
    {
        if (Coupons.Where(coupon => coupon.Id == id).MinBy(EndOf) is { } used)
            _coupons.Remove(used);
    }
}
