namespace Skirmish.Client;

/// <summary>Explains the passport that everybody has, or the golden one.</summary>
[ResourceConfig("UI/Hall/BattlePassport/UIPopupBattlePassportDesc")]
public sealed class UIPopupBattlePassportDesc : UIMenu<UIPopupBattlePassportDesc>
{
    public Image ImgPassportIcon;

    // For everybody, and the golden one.
    public Sprite?[] SprPassportIcons = [];
    public SceneNode ObjBuyBtn;
    public Label TxtTitle;
    public Label TxtDesc;

    public static void Show(bool free)
    {
        var popup = ShowPopup();
        popup.ImgPassportIcon.Sprite = popup.SprPassportIcons[free ? 0 : 1];
        popup.TxtTitle.Text = Texts.Get(free ? "BP_9" : "BP_10");
        popup.TxtDesc.Text = Texts.Get(free ? "BP_PassportDesc_0" : "BP_PassportDesc_1");
        popup.ObjBuyBtn.SetActive(!free && !BattlePassportMgr.Instance.IsHonour);
    }

    [Control]
    private void OnClickBtn()
    {
        Close();
        UIPopupBuyBattlePassportHonour.ShowBuyHonour();
    }
}
