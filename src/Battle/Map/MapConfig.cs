namespace Skirmish.Battle;

[Resource("Metas/MapRes", ".json", false, ResStorageType.Resources)]
public class MapConfig : SerializableEnumMeta, ICheckedRecord
{
    [TextKey("Map_{0}_Name")] public uint ResId;
    public string Name = "";
    public GameMode Mode = GameMode.Null;
    public long CameraRadius;
    public Color BgColor = Color.FromBytes(7, 188, 209);
    public uint ThemeId;
    public int Width = 30;
    public int Height = 30;
    /// <summary>The terrain outside the map. Units that are thrown there die in a hole, but return to the map from a block.</summary>
    public PhysicsLayer EdgeMask = PhysicsLayer.Hole;

    /// <summary>Number of visible cells around the map: on the left, on the right, at the top and at the bottom.</summary>
    public int ExtL = 7;
    public int ExtR = 7;
    public int ExtT = 5;
    public int ExtB = 5;
    /// <summary>Not used.</summary>
    public int UndergroundLength = 1;
    public int GameTimeSec = 240;

    /// <summary>The cells as drawn by the author. Converted to <see cref="GridCfgs"/> when the record is saved.</summary>
    [NotStored, Authored] public MapPicture? Picture;
    public GridConfig[] GridCfgs = [];
    public TerrainConfig[] TerrainCfgs = [];
    public BornPointInfo[] BornPoints = [];
    public UnitRandomSpawnConfig[] RandomSpawns = [];
    public FixedSpawnConfig[] FixedSpawns = [];
    public RandomEntityConfig[] RandomEntities = [];
    public FixedEntityConfig[] FixedEntities = [];
    public GridPathInfo[] GridPaths = [];
    public ArtResConfig[] ArtRes = [];
    public IdWeight[] Weather = [];
    public string[] BgmRes = [];

    /// <summary>True to use <see cref="Option"/> instead of the default options of the mode.</summary>
    public bool ModifyOption;
    public GameOptions Option = new();

    public override Type TypeKey => typeof(GameMode);

    public override int TypeIntVal
    {
        get => (int)Mode;
        set => Mode = (GameMode)value;
    }

    public override Type? MetaType => Mode == GameMode.Survival ? typeof(SurvivalModeMapConfig) : null;

    public override void OnBeforeSerialize()
    {
        Picture?.Apply(this);
        Picture = null;
        base.OnBeforeSerialize();
    }

    /// <summary>The number of cells in <see cref="GridCfgs"/>, including those around the map.</summary>
    public int GridCfgCnt => (ExtL + Width + ExtR) * (ExtB + Height + ExtT);

    public int GetGridCfgIndex(int x, int y) => ExtL + x + (ExtB + y) * (ExtL + Width + ExtR);

    /// <summary>True if the position is on the map, or optionally on the visible ground around it.</summary>
    public bool Contains(Vector2d pos, bool includeSurroundings = false)
    {
        var (left, right, top, bottom) = includeSurroundings ? (ExtL, ExtR, ExtT, ExtB) : default;
        return pos.x >= -left * FixedMath.One && pos.x <= (Width + right) * FixedMath.One
            && pos.y >= -bottom * FixedMath.One && pos.y <= (Height + top) * FixedMath.One;
    }

    public IEnumerable<string> FindProblems()
    {
        if (Picture == null && GridCfgs.Length != GridCfgCnt)
            yield return $"GridCfgs needs {GridCfgCnt} cells and has {GridCfgs.Length}";
    }

    public string LocalizedName => Texts.Get($"Map_{ResId}_Name");
}
