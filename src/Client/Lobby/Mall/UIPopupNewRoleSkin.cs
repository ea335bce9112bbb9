namespace Skirmish.Client;

/// <summary>Announces a new fighter together with an offer for its new outfit.</summary>
[ResourceConfig("UI/Popup/UIPopupNewRoleSkin")]
public sealed class UIPopupNewRoleSkin : UIMenu<UIPopupNewRoleSkin>
{
    public Label TxtDes;
    public PreviewSlot TraRole;
    public Label TxtRoleName;
    public PreviewSlot TraSkin;
    public Label TxtSkinName;
    public Countdown TimeLeft;
    public UIBuyButton Price;

    /// <summary>Shown instead of the price for offers in real money.</summary>
    public Button BtnPay;
    public Label TxtPay;

    private MallGiftDataBase _offer;

    public static void Show(MallGiftDataBase mgd) => ShowPopup().RefreshContent(mgd);

    private void RefreshContent(MallGiftDataBase mgd)
    {
        _offer = mgd;
        var skin = (uint)mgd.Awards.First(award => award.Type == Msg.ITEMTYPE.Skin).Para[0];
        var role = SkinIds.RoleOf(skin);
        TxtDes.Text = mgd.Des;
        (var seconds, TimeLeft.Before) = ShelfItems.RemainOf(mgd);
        TimeLeft.Show(seconds);
        TraRole.Show(role);
        TxtRoleName.Text = $"{Tables.GetRoleInfo(role)?.Name} · {RolePictures.KindOf(Msg.ITEMTYPE.Role, role)}";
        TraSkin.ShowSkin(skin);
        TxtSkinName.Text = $"{Tables.Skins.GetData(skin)?.Name} · {RolePictures.KindOf(Msg.ITEMTYPE.Skin, skin)}";
        GlobalConfig.Instance.SetSkinNameColor(TxtSkinName, (int)(Tables.Skins.GetData(skin)?.Quality ?? 0));
        TxtPay.Text = ShelfItems.PayText(mgd.RMBChargeData);
        BtnPay.SceneNode.SetActive(TxtPay.Text != "");
        Price.SceneNode.SetActive(TxtPay.Text == "");
        if (mgd.Consumes.FirstOrDefault() is { } price)
            Price.Show(price, _ => OnClickPay());
    }

    [Control]
    private void OnClickPay()
    {
        Close();
        UIHallShopConfirm.ShowBuyGift(_offer);
    }
}
