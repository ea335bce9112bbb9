namespace Skirmish.Client;

/// <summary>The special offer: an outfit that is available for a limited time.</summary>
[ResourceConfig("UI/Popup/UIHallSpecial")]
public sealed class UIHallSpecial : UIMenu<UIHallSpecial>
{
    public PreviewSlot SkinNode;
    public Label TxtSkinName;
    public Label TxtSkinAttr;
    public Countdown TxtTimeLimit;

    private SkinData? _skinData;

    protected override void Initialize()
    {
        _skinData = SkinDataMgr.Instance.SpcSkinData;
        if (_skinData is not { BaseData: { } row } skin)
            return;
        SkinNode.Show(skin.RoleId, skin.SkinIdx);
        TxtSkinName.Text = skin.Title;
        TxtSkinAttr.Text = string.Join('\n', [Texts.Get($"Role_Skin_Qua_{skin.Quality}"), row.Desc, .. Bonus.OfSkin(skin)]);
        TxtTimeLimit.Ended.Add(countdown => countdown.SceneNode.SetActive(false));
        TxtTimeLimit.Show(skin.RemainTime.TotalSeconds);
    }

    [Control]
    private void OnClickSkin() => SkinNode.PlayNextAnimation();

    /// <summary>Opens the page of the outfit.</summary>
    [Control]
    private void OnClickSkip()
    {
        if (_skinData is { IsTimeLimitValid: false })
            UIPopupTips.ShowLocalized("Spe_Expired");
        else if (_skinData != null)
            HallState.Go(HallRoleInfoState.Name, _skinData.SkinId);
        Close();
    }
}
