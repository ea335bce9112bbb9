namespace Skirmish.Screens;

/// <summary>A line that comes, stays for a moment and goes, or a box that explains something beside it. Only the latest shows.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Popup/UIPopupTips")]
public sealed partial class UIPopupTips : UIMenu<UIPopupTips>
{
    private const float FadeInTime = 0.2f;
    private const float FadeOutTime = 0.5f;

    // A line often follows another sound.
    private const float LineVolume = 0.5f;

    /// <summary>Seconds that a line stays if nobody says otherwise.</summary>
    public float HideTime = 2;

    public CanvasGroup CanvasGroup;

    /// <summary>The line.</summary>
    public SceneNode ObjGen;
    public Label Msg;

    public static void Show(string tips, float hideTime = 0) => Instance.Init(tips, hideTime);

    public static void ShowLocalized(string tipsKey, float hideTime = 0) => Show(Texts.Get(tipsKey), hideTime);

    public static void Hide() => DestroyInstance();

    private void Init(string tips, float hideTime)
    {
        Msg.Text = tips;
        ObjItem.SetActive(false);

        // Its animation begins anew.
        ObjGen.SetActive(false);
        ObjGen.SetActive(true);

        AudioManager.Instance.PlaySound(AudioTips, LineVolume);

        CancelDelays();
        CanvasGroup.Alpha = 0;
        Fade(1, FadeInTime);
        Delay(FadeOut, hideTime > 0 ? hideTime : HideTime);
    }

    private void FadeOut()
    {
        Fade(0, FadeOutTime);
        Delay(Close, FadeOutTime);
    }

    private void Fade(float destVal, float time)
    {
        Tween.Kill(CanvasGroup);
        Tween.To(CanvasGroup, () => CanvasGroup.Alpha, alpha => CanvasGroup.Alpha = alpha, destVal, time);
    }
}
