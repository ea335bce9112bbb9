namespace Skirmish.Client;

/// <summary>Celebrates a new passport level, or the purchase of the golden passport.</summary>
[ResourceConfig("UI/Hall/BattlePassport/UIPopupBPLvUp")]
public sealed class UIPopupBPLvUp : UIMenu<UIPopupBPLvUp>
{
    // Seconds that the old level is shown.
    private const float OldLevelSeconds = 0.7f;

    public string AppearAudio = "AbRes/Audio/UI/ui_getactive";
    public Label TxtTitle;

    /// <summary>The level with which the passport starts the new season.</summary>
    public Label TxtQP;
    public Image ImgLvBg;

    // For the free and the golden passport.
    public Sprite?[] SprLvBgs = [];
    public Label TxtLv;
    public SceneNode ObjContinue;

    private BPLevelUp _change;

    public static void ShowLvUp(BPLevelUp change)
    {
        BattlePassportMgr.Instance.IsBPLvChange = false;
        ShowPopup().Begin(change);
    }

    /// <summary>Shows the passport level at the start of a new season.</summary>
    public static void ShowQuick()
    {
        var level = BattlePassportMgr.Instance.CurLv;
        ShowLvUp(new(1, level));
        Instance.TxtTitle.Text = Texts.Get("BP_27");
        Instance.TxtQP.Text = Texts.Get("BP_26", level);
    }

    // Not at the end of the animation, because Escape can close the popup earlier.
    protected override void Uninitialize() => BattlePassportMgr.Instance.ApplyAnnouncedLevel();

    private void Begin(BPLevelUp change)
    {
        _change = change;
        ImgLvBg.Sprite = SprLvBgs[BattlePassportMgr.Instance.IsHonour ? 1 : 0];
        TxtTitle.Text = change.IsPassBought ? Texts.Get("BP_29") : Texts.Get("BP_24", change.CurLv);
        TxtQP.Text = "";
        TxtLv.Text = $"{change.PreLv}";
        ObjContinue.SetActive(false);
        AudioManager.Instance.PlaySound(AppearAudio);
        CancelDelays();
        Delay(ShowNewLevel, OldLevelSeconds);
    }

    private void ShowNewLevel()
    {
        CancelDelays();
        TxtLv.Text = $"{_change.CurLv}";
        TxtLv.SceneNode.Get<ClipPlayer>()!.Play();
        ObjContinue.SetActive(true);
    }

    /// <summary>The first press skips the animation, the second one closes the popup.</summary>
    [Control]
    private void OnClickClose()
    {
        if (ObjContinue.ActiveSelf)
            Close();
        else
            ShowNewLevel();
    }
}
