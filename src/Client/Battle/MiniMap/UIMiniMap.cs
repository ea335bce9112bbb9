namespace Skirmish.Client;

/// <summary>
/// The minimap in a corner of the screen. Hidden unless the mode's panel initializes it. Positions are in cells, counted from the lower
/// left corner of the map.
/// </summary>
public sealed partial class UIMiniMap : Component
{
    public Canvas Canvas;
    public int DefaultOrder = 10, BigModeOrder = 11;
    public float BigModeScale = 2.5f;

    /// <summary>Distance of the enlarged map from the top, so that it does not cover score and time.</summary>
    public float BigModeTop = 44;

    /// <summary>The frame around the map.</summary>
    public Rectangle Rc;

    /// <summary>Parent of the background and all markers. Scaled up while the map is enlarged.</summary>
    public Rectangle MapNode;
    public Picture Bg;
    public float MaxSizeX = 200, MaxSizeY = 200;
    public float RoundEdgeRadius = 5;
    public Label Tips;
    public Image ImgScaleModeBtn;

    /// <summary>The icons for "enlarge" and "reduce".</summary>
    public Sprite[] SprScaleModeBtn;

    private Vector2 _mapSize;

    public bool Initialized { get; private set; }

    /// <summary>True while the map is enlarged and covers other widgets.</summary>
    public bool IsBig { get; private set; }

    /// <summary>Screen units per cell. Negative before the first initialization.</summary>
    public float Scale { get; private set; } = -1;

    private static MapConfig MapConfig => GameStuff.GameContext!.Map.Config;

    public void Initialize()
    {
        if (Initialized)
            return;

        Initialized = true;
        SetMaxSize(MaxSizeX, MaxSizeY);
        if (!Bg.Texture)
            RefreshMapTex();
        SceneNode.SetActive(true);
    }

    public void Uninitialize()
    {
        if (!Initialized)
            return;

        Initialized = false;
        ReleaseCamera();
        RemoveAll();
        SceneNode.SetActive(false);
        Destroy(Bg.Texture);
        Bg.Texture = null;
    }

    public void SetMaxSize(float sizeX, float sizeY)
    {
        var cells = new Vector2(MapConfig.Width, MapConfig.Height);
        var scale = Math.Min(sizeX / cells.X, sizeY / cells.Y);
        if (Math.Abs(Scale - scale) < 0.00001f)
            return;

        Scale = scale;
        _mapSize = Vector2.Round(cells * scale);
        RefreshSize();
        if (Bg.Texture)
            RefreshMapTex();
    }

    public void SetBigMode(bool bigMode)
    {
        if (IsBig == bigMode)
            return;

        IsBig = bigMode;
        Canvas.Order = bigMode ? BigModeOrder : DefaultOrder;
        ImgScaleModeBtn.Sprite = SprScaleModeBtn[bigMode ? 1 : 0];
        ReleaseCamera();
        RefreshSize();
    }

    [Control]
    public void OnClickChangeScaleMode() => SetBigMode(!IsBig);

    private void RefreshSize()
    {
        var factor = IsBig ? BigModeScale : 1;
        MapNode.SizeDelta = _mapSize;
        MapNode.SceneNode.LocalScale = new(factor);
        Rc.SizeDelta = _mapSize * factor;
        Rc.AnchoredPosition = new(0, IsBig ? -BigModeTop : 0);

        // Use the size of the small map, so that widgets below do not move when it is enlarged.
        SceneNode.Rectangle!.Resize(_mapSize);
    }

    private void RefreshMapTex()
    {
        Destroy(Bg.Texture);
        Bg.Texture = MiniMapPicture.Create(GameStuff.GameContext!.Map, Scale, RoundEdgeRadius);
    }
}
