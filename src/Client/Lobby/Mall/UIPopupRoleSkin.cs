namespace Skirmish.Client;

/// <summary>Shows a fighter or an outfit, with a button that opens its page.</summary>
[ResourceConfig("UI/Popup/UIPopupRoleSkin")]
public sealed class UIPopupRoleSkin : UIMenu<UIPopupRoleSkin>
{
    public Label TxtRSTitle;
    public PreviewSlot RSRoleNode;
    public Label TxtName;
    public Label TxtKind;
    public Label TxtDes;

    private uint _id;

    /// <param name="rsId">Id of a role or a skin.</param>
    public static void Show(uint rsId) => ShowPopup().Init(rsId);

    private void Init(uint id)
    {
        _id = id;
        var skin = SkinDataMgr.Instance.GetSkinDataBySkinId(id);
        var isSkin = skin is { IsDefaultSkin: false };
        var award = new Msg.Award { Type = isSkin ? Msg.ITEMTYPE.Skin : Msg.ITEMTYPE.Role, Para = { (int)id } };
        var tips = AwardTips.Of(award)!.Value;
        TxtRSTitle.Text = Texts.Get(isSkin ? "RS_Show_Skin" : "RS_Show_Role");
        TxtName.Text = tips.Title;
        TxtDes.Text = string.Join('\n', [tips.Content, .. isSkin ? Bonus.OfSkin(skin!) : []]);
        TxtKind.Text = RolePictures.KindOf(award.Type, id);
        RSRoleNode.Show(new Item(award.Type, (int)id, 1));
    }

    [Control]
    private void OnClickSkip()
    {
        Close();
        HallState.Go(HallRoleInfoState.Name, _id);
    }
}
