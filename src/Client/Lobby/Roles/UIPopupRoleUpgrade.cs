namespace Skirmish.Client;

/// <summary>Shows a fighter's new level.</summary>
[ResourceConfig("UI/Popup/UIPopupRoleUpgrade")]
public sealed class UIPopupRoleUpgrade : UIMenu<UIPopupRoleUpgrade>
{
    public Label TxtName;
    public PreviewSlot RoleNode;
    public LevelRise Rise;
    public string AudioAppear = "AbRes/Audio/UI/ui_rolelevelup";

    /// <param name="addPlayerExp">Experience that the player gained by the upgrade.</param>
    public static void Show(uint roleId, uint preLv, uint curLv, uint addPlayerExp) =>
        ShowPopup().ShowUpgrade(roleId, preLv, curLv, addPlayerExp);

    private void ShowUpgrade(uint roleId, uint preLv, uint curLv, uint addPlayerExp)
    {
        AudioManager.Instance.PlaySound(AudioAppear);
        TxtName.Text = Tables.GetRoleInfo(roleId)?.Name ?? "";
        RoleNode.Show(roleId);
        Rise.Show(curLv, Bonus.OfRole(preLv, curLv), addPlayerExp);
    }

    [Control]
    private void OnClickContinue()
    {
        if (!Rise.Skip())
            Close();
    }
}
