namespace Skirmish.Client;

/// <summary>Presents a fighter or an outfit, with a button that leads to it.</summary>
[ResourceConfig("UI/Popup/UIPopupRoleSkin")]
public sealed class UIPopupRoleSkin : UIMenu<UIPopupRoleSkin>
{
    public Label TxtRSTitle;
    public PreviewSlot RSRoleNode;
    public Label TxtName;
    public Label TxtKind;
    public Label TxtDes;

    private uint _id;

    /// <param name="rsId">A role, or a skin of one.</param>
    public static void Show(uint rsId) => ShowPopup().Init(rsId);

    private void Init(uint id)
    {
        _id = id;
        var isSkin = SkinDataMgr.Instance.GetSkinDataBySkinId(id) is { IsDefaultSkin: false };
        var award = new Msg.Award { Type = isSkin ? Msg.ITEMTYPE.Skin : Msg.ITEMTYPE.Role, Para = { (int)id } };
        TxtRSTitle.Text = Texts.Get(isSkin ? "RS_Show_Skin" : "RS_Show_Role");
        TxtName.Text = AwardTips.Of(award)?.Title ?? "";
        TxtKind.Text = isSkin
            ? Texts.Get($"Role_Skin_Qua_{Tables.Skins.GetData(id)?.Quality}")
            : Texts.Get($"RoleType_{(int)(Tables.GetRoleInfo(id)?.Type ?? 0)}");
        TxtDes.Text = isSkin ? Tables.Skins.GetData(id)?.Desc ?? "" : Tables.GetRoleInfo(id)?.Desc ?? "";
        RSRoleNode.Show(isSkin ? id / 100 : id, isSkin ? id % 100 : 0);
    }

    [Control]
    private void OnClickSkip()
    {
        Close();
        HallState.Go(HallRoleInfoState.Name, _id);
    }

    [Control]
    private void OnClose() => Close();
}
