namespace Skirmish.Client;

/// <summary>A fighter or an outfit sold for amber (a currency).</summary>
public sealed class UIWraitstoneShopItem : Component
{
    public Image Icon;
    public Label TxtName;
    public Image Frame;
    public UIBuyButton BuyBtn;
    public SceneNode ObjOwned;

    private uint _id;

    public void Init(uint id)
    {
        _id = id;
        var role = RoleDataMgr.Instance.GetRoleDataById(id);
        var skin = SkinDataMgr.Instance.GetSkinDataBySkinId(id);
        if ((role as GoodsBuyData ?? skin) is not { } goods)
            return;
        var owned = role?.IsOwn ?? skin!.IsRealOwn;
        Icon.Sprite = skin == null ? RolePictures.FigureOf(id) : RolePictures.FigureOf(skin);
        TxtName.Text = role?.BaseData.Name ?? skin!.Title;
        (skin == null ? Rarity.Legendary : Rarity.Of(skin.Quality)).Frame(Frame);
        ObjOwned.SetActive(owned);
        BuyBtn.SceneNode.SetActive(!owned);
        if (goods.GetFeeConsume(Msg.ITEMTYPE.SoulStone) is { } price)
            BuyBtn.Show(price, _ => UIHallShopConfirm.ShowBuyRoleSkin(_id));
    }

    // The fighter's screen may already be open below the popup.
    [Control]
    private void OnClickRole()
    {
        UIPopupWraitstoneShop.DestroyInstance();
        HallState.Go(HallRoleInfoState.Name, _id);
    }
}
