namespace Skirmish.Client;

/// <summary>A coupon with its kind, discount and validity.</summary>
public sealed class UIDiscountTicketIcon : PrefabInstance<UIDiscountTicketIcon>
{
    public Image ImgIcon;
    public Label TxtDis;
    [Optional] public Label? TxtValidTime;

    public void Init(uint id) => Init(Tables.GetCoupon(id));

    /// <param name="fontSize">Font size of the text next to the number. 0 for the same size.</param>
    public void Init(Msg.CouponData? data, int fontSize = 0)
    {
        if (data == null)
            return;
        ImgIcon.Sprite = IconSpriteManager.Get(IconSpriteType.DiscountTicket, (uint)data.Type);
        TxtDis.Text = Localization.GetDiscountText((float)data.Discount, br: false, fontSize);
        UIUtility.SetText(TxtValidTime, data.Validity == 0 ? Texts.Get("Common_Forever") : data.Validity + Texts.Get("Common_Day"));
    }
}
