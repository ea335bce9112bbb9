namespace Skirmish.Screens;

/// <summary>Shows a message that disappears automatically, or a tooltip beside an object. Only the latest one is visible.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Popup/UIPopupTips")]
public sealed partial class UIPopupTips : PassingMessage<UIPopupTips>
{
    // Quieter, because a message often follows another sound.
    private const float MessageVolume = 0.5f;

    // Horizontal padding around the text.
    private const float Padding = 60;

    // Seconds between checks whether something else covers the message.
    private const float PlacementInterval = 0.2f;

    /// <summary>The message.</summary>
    public SceneNode ObjGen;
    public Label Msg;

    // Position and maximum width from the template.
    private Vector2 _defaultPosition;
    private float _maxWidth;

    public static void Show(string tips, float hideTime = 0) => Instance.Init(tips, hideTime);

    public static void ShowLocalized(string tipsKey, float hideTime = 0) => Show(Texts.Get(tipsKey), hideTime);

    public static void Hide() => DestroyInstance();

    protected override void Initialize() =>
        (_defaultPosition, _maxWidth) = (ObjGen.Rectangle!.AnchoredPosition, ObjGen.Rectangle.SizeDelta.X);

    private void Init(string tips, float hideTime)
    {
        Msg.Text = tips;
        ObjItem.SetActive(false);

        // Restarts its animation.
        ObjGen.SetActive(false);
        ObjGen.SetActive(true);

        AudioManager.Instance.PlaySound(AudioTips, MessageVolume);

        Appear(hideTime);

        // Delayed, so that everything that appears in the same frame is considered.
        Delay(PlaceMessage, 0);
        Delay(() => Canvas.MoveAboveObstacles(ObjGen.Rectangle!), PlacementInterval, PlacementInterval);
    }

    /// <summary>Places the message at the bottom of the screen, or above other content there.</summary>
    private void PlaceMessage()
    {
        var rectangle = ObjGen.Rectangle!;
        rectangle.AnchoredPosition = _defaultPosition;
        rectangle.SizeDelta = rectangle.SizeDelta with { X = Math.Min(_maxWidth, Msg.PreferredWidth + Padding) };
        Arrangement.Run(ObjGen);
        Canvas.MoveAboveObstacles(rectangle);
    }

    protected override void Leave() => Close();
}
