namespace Skirmish.Client;

/// <summary>One of the presents that a player may choose from: a fighter or an outfit, and something small.</summary>
public sealed class UIHallChargeFBItem : Component
{
    public PreviewSlot RoleNode;
    public Label TxtName;
    public Label TxtKind;
    public UIAwardItem SoulCrystal;
    public SceneNode ObjGot;
    public Button BtnGet;

    private Msg.ChargeActivityAward _caa;

    public void Init(Msg.ChargeActivityAward caa)
    {
        _caa = caa;
        var lead = Item.Of(caa.Awards[0]);
        var skin = lead.Type == Msg.ITEMTYPE.Skin ? (uint)lead.Id : (uint)lead.Id * 100;
        RoleNode.Show(skin / 100, skin % 100);
        TxtName.Text = AwardTips.Of(caa.Awards[0])?.Title ?? "";
        TxtKind.Text = skin % 100 == 0
            ? Texts.Get($"RoleType_{(int)(Tables.GetRoleInfo(skin / 100)?.Type ?? 0)}")
            : Texts.Get($"Role_Skin_Qua_{Tables.Skins.GetData(skin)?.Quality}");
        SoulCrystal.InitAward(caa.Awards[1]);
        ObjGot.SetActive(Holding.Of(lead.Type)?.Count(lead.Id) > 0);
        BtnGet.SceneNode.SetActive(ShopMgr.Instance.HasChargeFBAward);
    }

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
