namespace Skirmish.Client;

/// <summary>A coupon for the purchase. Pressing it selects or deselects it.</summary>
public sealed class UIShopCouponItem : Component
{
    public UIDiscountTicketIcon Icon;
    public SceneNode Mark;

    private GoodsCoupon _coupon;
    private Action<GoodsCoupon> _select;

    public void Init(GoodsCoupon coupon, bool isSelected, Action<GoodsCoupon> select)
    {
        (_coupon, _select) = (coupon, select);
        Icon.Init(coupon.Id);
        if (coupon.FailureTime > 0)
        {
            var remaining = ServerClock.Instance.GetSvrLeftTime(coupon.FailureTime);
            UIUtility.SetText(Icon.TxtValidTime, Util.TimeToString((uint)remaining, maxPart: 1, bSimple: false));
        }
        Mark.SetActive(isSelected);
    }

    [Control]
    private void OnClickisSelected() => _select(_coupon);
}
