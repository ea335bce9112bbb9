namespace Skirmish.Battle;

/// <summary>The map of a battle: its cells with a side of one unit, its terrain, the spawn areas, and what each camp can see.</summary>
public partial class Map : IInitializable<GameContext, GameCreateInfo>, IFrameUpdator
{
    /// <summary>Stands for all cells outside the map. It has no ground and cannot be walked on.</summary>
    public readonly MapGrid ErrorGrid = new() { HasGround = false, CanPath = false };

    private readonly List<CampViewField> _viewFields = [];
    private readonly Dictionary<uint, PoolObjectHandleList<Entity>> _mapEntities = [];

    public Map() => (HasGround, NoBlock, NoHole) = (CheckGridHasGround, CheckGridNoBlock, CheckGridNoHole);

    /// <summary>The width and height in fixed-point units.</summary>
    public Vector2d Size { get; private set; }
    public int Width { get; private set; }
    public int Height { get; private set; }
    public int GridCnt => Width * Height;

    public GameContext Context { get; private set; } = null!;
    public MapConfig Config { get; private set; } = null!;
    public Weather? Weather { get; private set; }

    /// <summary>Finds paths between cells.</summary>
    public DetourGridPathFinder Gpf { get; } = new();

    public virtual void Initialize(GameContext data, GameCreateInfo info)
    {
        Context = data;
        Config = info.MapConfig;
        Width = Config.Width;
        Height = Config.Height;
        Size = new Vector2d(Width * FixedMath.One, Height * FixedMath.One);
        ErrorGrid.Map = this;
        ErrorGrid.Mask = Config.EdgeMask;
        CreateGrids();
        InitializeQueries();
        Gpf.Initialize(Width, Height, Grids);
        CreateBornPoints();
        InitializeTerrain();
        CreateWeather();
        InitializeSpawners();
        RefreshAllPaths();
    }

    public virtual void Uninitialize()
    {
        UninitializeSpawners();
        _mapEntities.Clear();
        if (Weather != null)
            Weather.Destroy(Weather);

        Weather = null;
        UninitializeTerrain();
        DestroyBornPoints();
        _viewFields.Clear();
        Grids = [];
        Width = Height = 0;
        Context = null!;
        Config = null!;
    }

    public virtual void UpdateFrame()
    {
        UpdateSpawners();
        foreach (var field in _viewFields)
            field.Update();

        CurrentBornPointGroup?.UpdateFrame();
        Weather?.UpdateFrame();
    }

    public void PostUpdateFrame()
    {
        CurrentBornPointGroup?.PostUpdateFrame();
        foreach (var layer in _hiddenLayers)
            layer.Flush();

        RefreshDirtyPaths();
    }

    /// <summary>
    /// Registers an entity under an id, so that modes, components and sequences can find it. Does nothing if the id is 0.
    /// </summary>
    public void AddMapEntity(uint mapEntId, Entity? ent)
    {
        if (mapEntId == 0 || ent == null)
            return;

        if (GetMapEntityList(mapEntId) is not { } list)
            _mapEntities[mapEntId] = list = new();

        list.Add(ent);
    }

    /// <summary>The existing entities with this id, in the order in which they were added. Null if the id is unknown.</summary>
    public PoolObjectHandleList<Entity>? GetMapEntityList(uint mapEntId)
    {
        if (_mapEntities.TryGetValue(mapEntId, out var list))
            list.Trim();

        return list;
    }

    public CampViewField GetViewField(uint camp)
    {
        while (_viewFields.Count <= camp)
        {
            var field = new CampViewField();
            field.Initialize(this);
            _viewFields.Add(field);
        }

        return _viewFields[(int)camp];
    }

    /// <summary>Null if the id is 0 or unknown.</summary>
    public GridPathInfo? GetGridPath(uint id)
    {
        foreach (var path in Config.GridPaths)
        {
            if (id != 0 && path.Id == id)
                return path;
        }

        return null;
    }

    private void CreateWeather()
    {
        var id = Config.Weather.Length == 0 ? 0 : IdWeight.GetRandId(Config.Weather, Context.Random);
        var res = id == 0 ? null : Array.Find(GameConfig.Instance.Weather.Weathers, weather => weather.Id == id);
        Weather = Weather.Create(Context, res ?? new WeatherRes());
    }
}
