namespace Skirmish.Client;

/// <summary>Explains the free or the golden passport.</summary>
[ResourceConfig("UI/Hall/BattlePassport/UIPopupBattlePassportDesc")]
public sealed class UIPopupBattlePassportDesc : UIMenu<UIPopupBattlePassportDesc>
{
    public Image ImgPassportIcon;

    // For the free and the golden passport.
    public Sprite?[] SprPassportIcons = [];
    public SceneNode ObjBuyBtn;
    public Label TxtTitle;
    public Label TxtDesc;

    public Label TxtBtn;

    private bool _isFree;

    public static void Show(bool free)
    {
        var (popup, isOwned) = (ShowPopup(), BattlePassportMgr.Instance.IsHonour);
        popup._isFree = free;
        popup.ImgPassportIcon.Sprite = popup.SprPassportIcons[free ? 0 : 1];
        popup.TxtTitle.Text = Texts.Get(free ? "BP_9" : "BP_10");
        popup.TxtDesc.Text = Texts.Get(free ? "BP_PassportDesc_0" : isOwned ? "BP_PassportDesc_2" : "BP_PassportDesc_1");
        popup.TxtBtn.Text = Texts.Get(free ? "BP_PassportDesc_Btn_0" : "BP_PassportDesc_Btn_1");
        popup.ObjBuyBtn.SetActive(!isOwned);
    }

    /// <summary>Leads from the free passport to the golden one, and from there to the purchase.</summary>
    [Control]
    private void OnClickBtn()
    {
        if (_isFree)
        {
            Show(free: false);
            return;
        }
        Close();
        UIPopupBuyBattlePassportHonour.ShowBuyHonour();
    }
}
