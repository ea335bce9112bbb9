namespace Skirmish.Client;

/// <summary>A coupon: for what it is, how much it takes off, and how long it is good.</summary>
public sealed class UIDiscountTicketIcon : PrefabInstance<UIDiscountTicketIcon>
{
    public Image ImgIcon;
    public Label TxtDis;
    [Optional] public Label? TxtValidTime;

    public void Init(uint id) => Init(Tables.GetCoupon(id));

    /// <param name="fontSize">For the words beside the number; 0: as large as it.</param>
    public void Init(Msg.CouponData? data, int fontSize = 0)
    {
        if (data == null)
            return;
        ImgIcon.Sprite = IconSpriteManager.Get(IconSpriteType.DiscountTicket, (uint)data.Type);
        TxtDis.Text = Localization.GetDiscountText((float)data.Discount, br: false, fontSize);
        UIUtility.SetText(TxtValidTime, data.Validity == 0 ? Texts.Get("Common_Forever") : data.Validity + Texts.Get("Common_Day"));
    }
}
