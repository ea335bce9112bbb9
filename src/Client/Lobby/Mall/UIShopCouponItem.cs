namespace Skirmish.Client;

/// <summary>A coupon that makes the purchase cheaper. A press takes it, or puts it back.</summary>
public sealed class UIShopCouponItem : Component
{
    public UIDiscountTicketIcon Icon;
    public Label TxtRemain;
    public SceneNode Mark;

    private GoodsCoupon _coupon;
    private Action<GoodsCoupon> _select;

    public void Init(GoodsCoupon coupon, bool isSelected, Action<GoodsCoupon> select)
    {
        (_coupon, _select) = (coupon, select);
        Icon.Init(coupon.Id);
        var left = Math.Max(0, coupon.FailureTime - SelfPlayerInfo.Instance.GetSvrTime());
        TxtRemain.Text = coupon.FailureTime == 0 ? Texts.Get("Common_Forever") : Util.TimeToString((uint)left, maxPart: 1, bSimple: false);
        Mark.SetActive(isSelected);
    }

    [Control]
    private void OnClickisSelected() => _select(_coupon);
}
