namespace Skirmish.Client;

/// <summary>An item in the bag, or an empty slot.</summary>
public sealed class UIBagItem : Component
{
    public SceneNode ObjBase;
    public Image ImgIcon;
    public Label TxtCnt;

    /// <summary>Shown on trial cards, because their icon is the fighter or the outfit.</summary>
    public SceneNode ImgTag;

    // The discount and validity of a coupon.
    public Label DiscountText;
    public Label ValidityText;

    /// <summary>Shown if the item is new.</summary>
    public SceneNode ObjState;
    public SceneNode ObjUsing;
    public SceneNode ObjSelect;

    private GoodsData? _data;
    private Action<GoodsData>? _clickcb;

    public void Init(GoodsData? goods, bool selected, Action<GoodsData> click)
    {
        (_data, _clickcb) = (goods, click);
        ObjBase.SetActive(goods != null);
        ObjSelect.SetActive(selected);
        if (goods == null)
            return;
        ImgIcon.Sprite = AwardIcons.IconOf(goods.ToAward());
        TxtCnt.Text = goods.Count > 1 ? $"{goods.Count}" : "";
        ImgTag.SetActive(goods.Type is Msg.ITEMTYPE.RoleExperienceCard or Msg.ITEMTYPE.SkinExperienceCard);
        ObjState.SetActive(!BagDataMgr.IsGoodsShowed(goods));
        ObjUsing.SetActive(goods.Used);
        ShowCoupon();
    }

    protected override void OnCreate() => Delay(ShowCoupon, 0, 1);

    private void ShowCoupon()
    {
        var coupon = _data as GoodsCoupon;
        DiscountText.Text = coupon == null ? "" : Localization.GetDiscountText((float)coupon.Discount, br: false, 0);
        ValidityText.Text = coupon == null ? ""
            : coupon.FailureTime == 0 ? Texts.Get("Common_Forever")
            : Util.TimeToString((uint)ServerClock.Instance.GetSvrLeftTime(coupon.FailureTime), maxPart: 1, bSimple: false);
    }

    [Control]
    private void OnClick()
    {
        if (_data != null)
            _clickcb?.Invoke(_data);
    }
}
