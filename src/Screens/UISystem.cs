namespace Skirmish.Screens;

/// <summary>Shared resources of all screens.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/UISystem")]
public sealed class UISystem : PrefabSingleton<UISystem>
{
    /// <summary>
    /// Darkens the edges of the screen during a battle. It is always a circle, even if the window is not a square.
    /// </summary>
    public Image ScreenMask;

    // Appearance of a claim button. The first element is used if there is nothing to claim, the second one if there is.
    public Sprite[] GetFunBtnSprites = [];
    public Color[] GetFunTxtColors = [];
    public Color[] GetFunTxtOutColors = [];

    // For disabled buttons.
    public Color GetFunTxtGray = new(0.75f, 0.75f, 0.75f);
    public Color GetFunTxtOutGray = new(0.5f, 0.5f, 0.5f);

    /// <summary>The camera of all screens.</summary>
    public Camera Camera => Canvas.ScreenCamera;

    /// <summary>Minimum movement for a drag, in pixels.</summary>
    public int DragThresh { get; private set; }

    protected override void Initialize() => OnResize();

    protected override void OnResize()
    {
        var size = SceneNode.Rectangle!.Size;
        ScreenMask.SceneNode.Rectangle!.SizeDelta = new Vector2(Math.Max(size.X, size.Y)) - size;
        DragThresh = Math.Max(1, (int)MathF.Round(Display.Size.Y / 640)) * 10;
        Pointers.DragThreshold = DragThresh;
    }
}
