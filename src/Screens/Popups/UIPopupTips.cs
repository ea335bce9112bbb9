namespace Skirmish.Screens;

/// <summary>A line that comes, stays for a moment and goes, or a box that explains something beside it. Only the latest shows.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Popup/UIPopupTips")]
public sealed partial class UIPopupTips : PassingMessage<UIPopupTips>
{
    // A line often follows another sound.
    private const float LineVolume = 0.5f;

    // Beside its text.
    private const float Edges = 60;

    // Seconds, in which something else may have opened where it lies.
    private const float LookAround = 0.2f;

    /// <summary>The line.</summary>
    public SceneNode ObjGen;
    public Label Msg;

    // As in the template: where the line lies, and how wide it may become.
    private Vector2 _foot;
    private float _most;

    public static void Show(string tips, float hideTime = 0) => Instance.Init(tips, hideTime);

    public static void ShowLocalized(string tipsKey, float hideTime = 0) => Show(Texts.Get(tipsKey), hideTime);

    public static void Hide() => DestroyInstance();

    protected override void Initialize() => (_foot, _most) = (ObjGen.Rectangle!.AnchoredPosition, ObjGen.Rectangle.SizeDelta.X);

    private void Init(string tips, float hideTime)
    {
        Msg.Text = tips;
        ObjItem.SetActive(false);

        // Its animation begins anew.
        ObjGen.SetActive(false);
        ObjGen.SetActive(true);

        AudioManager.Instance.PlaySound(AudioTips, LineVolume);

        Appear(hideTime);

        // What is on the screen by then has come with it.
        Delay(FindPlace, 0);
        Delay(() => Canvas.MakeRoom(ObjGen.Rectangle!), LookAround, LookAround);
    }

    /// <summary>At the foot of the screen, or above what is read there.</summary>
    private void FindPlace()
    {
        var line = ObjGen.Rectangle!;
        line.AnchoredPosition = _foot;
        line.SizeDelta = line.SizeDelta with { X = Math.Min(_most, Msg.PreferredWidth + Edges) };
        Arrangement.Run(ObjGen);
        Canvas.MakeRoom(line);
    }

    protected override void Leave() => Close();
}
