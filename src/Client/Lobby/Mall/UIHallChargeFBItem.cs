namespace Skirmish.Client;

/// <summary>One of the bonuses that a player can choose after a payment: a fighter or an outfit, and a small item.</summary>
public sealed class UIHallChargeFBItem : Component
{
    public PreviewSlot RoleNode;
    public Label TxtName;
    public Label TxtKind;

    /// <summary>The shop's price in diamonds. Hidden if the shop does not sell the item for diamonds.</summary>
    public SceneNode ObjVDiamond;
    public Label TxtVDiamond;
    public UIAwardItem SoulCrystal;
    public SceneNode ObjGot;
    public Button BtnGet;
    public Image Border;

    private Msg.ChargeActivityAward _caa;

    public void Init(Msg.ChargeActivityAward caa)
    {
        _caa = caa;
        AwardIcons.RarityOf(caa.Awards[0]).Frame(Border);
        var mainItem = Item.Of(caa.Awards[0]);
        RoleNode.Show(mainItem);
        TxtName.Text = AwardTips.Of(caa.Awards[0])?.Title ?? "";
        TxtKind.Text = RolePictures.KindOf(mainItem.Type, (uint)mainItem.Id);
        var price = DiamondsFor((uint)mainItem.Id);
        ObjVDiamond.SetActive(price > 0);
        TxtVDiamond.Text = $"{price}";
        SoulCrystal.InitAward(caa.Awards[1]);
        ObjGot.SetActive(ItemStorage.CountOf(mainItem) > 0);
        BtnGet.SceneNode.SetActive(ShopMgr.Instance.HasChargeFBAward);
    }

    private static uint DiamondsFor(uint id)
    {
        var goods = RoleDataMgr.Instance.GetRoleDataById(id) as GoodsBuyData ?? SkinDataMgr.Instance.GetSkinDataBySkinId(id);
        return goods == null ? 0 : Util.GetCurFee(goods.Consumes, Msg.ITEMTYPE.Diamond);
    }

    [Control]
    private void OnClickRole() => RoleNode.PlayNextAnimation();

    [Control]
    private void OnClickGet()
    {
        if (!ShopMgr.Instance.HasChargeFBAward)
        {
            UIPopupTips.ShowLocalized("CFB_Cannot");
            return;
        }
        var choice = _caa.Id;
        UIHallChargeFB.DestroyInstance();
        ShopMgr.Instance.ReqGetCFBAward(choice);
    }
}
