namespace Skirmish.Lobby;

/// <content>Coupons.</content>
public sealed partial class BagDataMgr
{
    private readonly List<GoodsCoupon> _coupons = [];

    /// <summary>Coupons that have not expired, sorted by type, the highest discount first.</summary>
    private IEnumerable<GoodsCoupon> Coupons => _coupons.Where(coupon => !coupon.IsExpired)
        .OrderByDescending(coupon => coupon.DiscountTicketType).ThenBy(coupon => coupon.Discount).ThenBy(GetEndTime);

    /// <summary>Coupons for this kind of purchase, one of each ID, the best first.</summary>
    public List<GoodsCoupon> GetShopCoupons(Msg.DISCOUNT_TICKET_TYPE type) =>
        [.. Coupons.Where(coupon => coupon.DiscountTicketType == type).DistinctBy(coupon => coupon.Id)];

    /// <summary>The best coupon for this kind of purchase. Of several equal ones, the one that expires first.</summary>
    public GoodsCoupon? GetOwendCouponByType(Msg.DISCOUNT_TICKET_TYPE type) => GetShopCoupons(type).FirstOrDefault();

    private static long GetEndTime(GoodsCoupon coupon) => coupon.FailureTime == 0 ? long.MaxValue : coupon.FailureTime;

    private void InitCoupons(Msg.CSRspLogin login)
    {
        _coupons.Clear();
        foreach (var kind in login.Coupon)
            if (uint.TryParse(kind.Id, out var id) && Tables.GetCoupon(id) is { } row)
                _coupons.AddRange(kind.EndTimes.Select(end => new GoodsCoupon(row, end)));
    }

    private void RemoveExpiredCoupons()
    {
        if (_coupons.RemoveAll(coupon => coupon.IsExpired) > 0)
            DataChangeDlg.Raise();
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

    // Removes the coupon that expires first, as the server does.
    private void UseCoupon(uint id)
    {
        if (Coupons.Where(coupon => coupon.Id == id).MinBy(GetEndTime) is { } used)
            _coupons.Remove(used);
    }
}
