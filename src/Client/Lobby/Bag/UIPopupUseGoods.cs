namespace Skirmish.Client;

/// <summary>Shows the fighter or outfit of a used trial card, and for how many days it is available.</summary>
[ResourceConfig("UI/Popup/UIPopupUseGoods")]
public sealed class UIPopupUseGoods : UIMenu<UIPopupUseGoods>
{
    public Label TxtTitle;
    public Label TxtName;
    public Label TxtDes;
    public PreviewSlot ShowNode;
    public string AudioRole = "AbRes/Audio/UI/ui_exchange";

    private Msg.ExperienceCardData _card;

    public static void Show(Msg.ExperienceCardData card) => ShowPopup().Init(card);

    private void Init(Msg.ExperienceCardData card)
    {
        _card = card;
        var isRole = card.Type == Msg.ITEMTYPE.RoleExperienceCard;
        TxtTitle.Text = Texts.Get(isRole ? "UseGoods_T_RoleCard" : "UseGoods_T_SkinCard");
        TxtName.Text = isRole ? Tables.GetRoleInfo(card.TargetId)?.Name ?? "" : Tables.Skins.GetData(card.TargetId)?.Name ?? "";
        TxtDes.Text = Texts.Get("UseGoods_ExpDays", card.Days);
        ShowNode.Show(new Item(isRole ? Msg.ITEMTYPE.Role : Msg.ITEMTYPE.Skin, (int)card.TargetId, 1));
        AudioManager.Instance.PlaySound(AudioRole);
    }

    /// <summary>Offers to put on the outfit, if the card was for one.</summary>
    [Control]
    private void OnClickOk()
    {
        Close();
        if (SkinDataMgr.Instance.GetSkinDataBySkinId(_card.TargetId) is { IsUse: false, IsDefaultSkin: false })
            UIShowQuickUse.Show(new Msg.Award { Type = Msg.ITEMTYPE.Skin, Para = { (int)_card.TargetId } });
    }
}
