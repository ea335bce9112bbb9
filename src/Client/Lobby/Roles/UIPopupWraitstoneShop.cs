namespace Skirmish.Client;

/// <summary>Fighters and outfits that can only be had for amber.</summary>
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
