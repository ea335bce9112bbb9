namespace Skirmish.Client;

/// <summary>Sells fighters and outfits that are only available for amber (a currency).</summary>
[ResourceConfig("UI/Popup/UIPopupWraitstoneShop")]
public sealed class UIPopupWraitstoneShop : UIMenu<UIPopupWraitstoneShop>
{
    public RowList Cards;

    protected override void Initialize() =>
        this.Watch(RefreshUI, RoleDataMgr.Instance.RoleListChangeDelg, SkinDataMgr.Instance.skinDataChangeDlg);

    private void RefreshUI() => Cards.Fill(
        RoleDataMgr.Instance.GetAllRoleOnlyByWraitstone().Concat(SkinDataMgr.Instance.GetAllSkinByOnlyWraitstone()),
        (UIWraitstoneShopItem card, uint id) => card.Init(id));
}
