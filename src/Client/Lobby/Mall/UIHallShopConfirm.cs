namespace Skirmish.Client;

/// <summary>The popup that confirms a purchase. It shows the item, its contents and its prices.</summary>
[ResourceConfig("UI/Popup/UIHallShopConfirm")]
public sealed partial class UIHallShopConfirm : UIMenu<UIHallShopConfirm>
{
    public Label TxtTitle;
    public Label TxtDes;
    public Image ImgIcon;
    public PreviewSlot RoleNode;
    public Image Border;

    /// <summary>Opens the page of the fighter or outfit.</summary>
    public Button BtnLook;
    public RowList Contents;
    public Countdown TimeLeft;

    public SceneNode ObjNum;
    public InputField NumIF;
    public Button BtnDec;
    public Button BtnAdd;

    public RowList BuyBtns;
    public Button ObjRMBBuy;
    public Label TxtRMB;

    /// <summary>Offers to buy <see cref="Purchase.PrizeId"/> directly.</summary>
    public Button BtnWin;
    public Label TxtWin;
    public SceneNode DiscountTicketdObj;
    public RowList CouponItems;

    private Purchase _purchase;
    private Msg.ITEMTYPE _token;
    private GoodsCoupon? _coupon;

    /// <summary>The entered count, clamped to the allowed range. 1 if the text is not a number.</summary>
    private uint Count => uint.TryParse(NumIF.Text, out var count) ? Math.Clamp(count, 1, _purchase.MaxCount) : 1;

    private IEnumerable<Msg.Consume> Prices =>
        _purchase.Prices().Where(price => _token == Msg.ITEMTYPE.Null || price.Type == _token);

    protected override void Initialize()
    {
        NumIF.EndEdit.Add(_ => OnClickNumChg(0));
        NumIF.Change.Add(_ => RefreshPrices());
        this.Watch(RefreshOffer, GoodsBuyData.SDataChgDlg, BagDataMgr.Instance.DataChangeDlg, Shop.DanGiftDataChgDlg);
    }

    /// <param name="token">The only currency to offer. Null offers all.</param>
    private static void Open(Purchase purchase, Msg.ITEMTYPE token = Msg.ITEMTYPE.Null)
    {
        DestroyInstance();
        ShowPopup().Show(purchase, token);
    }

    private void Show(Purchase purchase, Msg.ITEMTYPE token)
    {
        (_purchase, _token) = (purchase, token);
        TxtTitle.Text = purchase.Title;
        TxtDes.Text = purchase.Des;
        var hasPreview = purchase.Contents.ToList() is [{ Type: Msg.ITEMTYPE.GravestoneSkin or Msg.ITEMTYPE.GorlinSkin } cosmetic]
            && RoleNode.Show(Item.Of(cosmetic));
        if (!hasPreview)
            RoleNode.Show(purchase.Role, purchase.Skin);
        ImgIcon.Sprite = purchase.Icon;
        ImgIcon.SceneNode.SetActive(!hasPreview && ImgIcon.Sprite != null);
        purchase.Rarity.Frame(Border);
        BtnLook.SceneNode.SetActive(purchase.Role != 0 && !UIHallRoleInfoDetail.HasInstance);
        Contents.FillAwards(purchase.Contents);
        NumIF.Text = "1";
        ObjNum.SetActive(purchase.MaxCount > 1);
        ShowWin();
        RefreshOffer();
    }

    private void ShowWin()
    {
        var role = RoleDataMgr.Instance.GetRoleDataById(_purchase.PrizeId);
        var skin = SkinDataMgr.Instance.GetSkinDataBySkinId(_purchase.PrizeId);
        BtnWin.SceneNode.SetActive(_purchase.PrizeId != 0);
        TxtWin.Text = Texts.Get(
            role is { IsOwn: true } || skin is { IsRealOwn: true } ? "Common_Owned" : "Shop_RSC_AtOnce",
            role?.BaseData.Name ?? skin?.Title);
    }

    [Control]
    private void OnClickLook()
    {
        Close();
        HallState.Go(HallRoleInfoState.Name, _purchase.Skin == 0 ? _purchase.Role : SkinIds.DefaultOf(_purchase.Role) + _purchase.Skin);
    }

    [Control]
    private void OnClickWin()
    {
        Close();
        ShowBuyRoleSkin(_purchase.PrizeId);
    }

    // Also called while the popup is open, because coupons expire and sales begin.
    private void RefreshOffer()
    {
        (var seconds, TimeLeft.Before) = _purchase.Remaining();
        TimeLeft.Show(seconds);
        ShowCoupons();
        RefreshPrices();
    }

    private void RefreshPrices()
    {
        BtnDec.Interactable = Count > 1;
        BtnAdd.Interactable = Count < _purchase.MaxCount;
        BuyBtns.Fill(Prices, (UIBuyButton button, Msg.Consume price) =>
        {
            button.Show(Total(price), Buy);
            button.SetGrayBtn(_coupon != null && price.Type != Msg.ITEMTYPE.Diamond, "DiscountTicket_NotUser");
        });
        var charge = _purchase.Charge();
        ObjRMBBuy.SceneNode.SetActive(charge != null);
        TxtRMB.Text = ShelfItems.PayText(charge);
    }

    private Msg.Consume Total(Msg.Consume price)
    {
        var current = Util.GetFee(price, out var full);
        if (_coupon != null && price.Type == Msg.ITEMTYPE.Diamond)
            current = Sales.WithCoupon(full, _coupon.Discount);
        return new() { Type = price.Type, Para = { (int)(full * Count), (int)(current * Count) } };
    }

    private void Buy(Msg.ITEMTYPE currency)
    {
        var (purchase, count, coupon) = (_purchase, Count, _coupon?.Id ?? 0);
        Close();
        purchase.Buy(currency, count, currency == Msg.ITEMTYPE.Diamond ? coupon : 0);
    }

    // Coupons cannot be combined with a discount.
    private void ShowCoupons()
    {
        var price = Prices.FirstOrDefault(price => price.Type == Msg.ITEMTYPE.Diamond);
        var coupons = price == null || Util.GetDiscount(price) < 1 ? [] : BagDataMgr.Instance.GetShopCoupons(_purchase.Coupons);
        _coupon = coupons.Find(coupon => coupon.Id == _coupon?.Id);
        DiscountTicketdObj.SetActive(coupons.Count > 0);
        CouponItems.Fill(coupons, (UIShopCouponItem item, GoodsCoupon coupon) => item.Init(coupon, coupon == _coupon, SetCurCoupon));
    }

    private void SetCurCoupon(GoodsCoupon coupon)
    {
        _coupon = coupon == _coupon ? null : coupon;
        RefreshOffer();
    }

    [Control]
    private void OnClickNumChg(int change)
    {
        NumIF.Text = $"{Math.Clamp(Count + change, 1, _purchase.MaxCount)}";
        RefreshPrices();
    }

    [Control]
    private void OnClickRMBBuy()
    {
        var charge = _purchase.Charge();
        Close();
        if (charge != null)
            PayManager.Instance.StartPay(charge);
    }
}
