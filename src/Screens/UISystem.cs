namespace Skirmish.Screens;

/// <summary>What all screens share.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/UISystem")]
public sealed class UISystem : PrefabSingleton<UISystem>
{
    /// <summary>Darkens the edges of a battle's picture. It is round whatever the window's proportions.</summary>
    public Image ScreenMask;

    // How the button looks that hands out an award: the first while there is none to get, the second when there is.
    public Sprite[] GetFunBtnSprites = [];
    public Color[] GetFunTxtColors = [];
    public Color[] GetFunTxtOutColors = [];

    // The same for a button that cannot be used.
    public Color GetFunTxtGray = new(0.75f, 0.75f, 0.75f);
    public Color GetFunTxtOutGray = new(0.5f, 0.5f, 0.5f);

    /// <summary>Shows all screens.</summary>
    public Camera Camera => Canvas.ScreenCamera;

    /// <summary>How far a finger must go to drag, in pixels.</summary>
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
