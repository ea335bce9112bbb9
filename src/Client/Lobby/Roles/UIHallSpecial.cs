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
        TxtSkinAttr.Text = string.Join("\n", Bonus.OfSkin(skin).Prepend(row.Desc));
        TxtTimeLimit.SceneNode.SetActive(skin.IsTimeLimit);
        TxtTimeLimit.Begin(skin.RemainTime.TotalSeconds);
    }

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
