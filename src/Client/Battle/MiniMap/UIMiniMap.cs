namespace Skirmish.Client;

/// <summary>
/// The battle's map in a corner of the screen, until a mode's panel asks for it hidden. Places on it are those of the battle:
/// one unit is one cell, counted from the map's lower left corner.
/// </summary>
public sealed partial class UIMiniMap : Component
{
    public Canvas Canvas;
    public int DefaultOrder = 10, BigModeOrder = 11;
    public float BigModeScale = 2.5f;

    /// <summary>The big map leaves the score and the time free, which lie beside the small one.</summary>
    public float BigModeTop = 44;

    /// <summary>The frame, as large as the map looks.</summary>
    public Rectangle Rc;

    /// <summary>The picture and everything on it. The big mode enlarges all of it.</summary>
    public Rectangle MapNode;
    public Picture Bg;
    public float MaxSizeX = 200, MaxSizeY = 200;
    public float RoundEdgeRadius = 5;
    public Label Tips;
    public Image ImgScaleModeBtn;

    /// <summary>For the small map and for the big one.</summary>
    public Sprite[] SprScaleModeBtn;

    private Vector2 _mapSize;

    public bool Initialized { get; private set; }

    /// <summary>It lies over other things.</summary>
    public bool IsBig { get; private set; }

    /// <summary>Units of the screen for one cell; below 0 as long as nobody has asked for the map.</summary>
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

        // What lies below makes room for the small map only.
        SceneNode.Rectangle!.Resize(_mapSize);
    }

    private void RefreshMapTex()
    {
        Destroy(Bg.Texture);
        Bg.Texture = MiniMapPicture.Create(GameStuff.GameContext!.Map, Scale, RoundEdgeRadius);
    }
}
