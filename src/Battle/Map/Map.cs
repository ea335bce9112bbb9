namespace Skirmish.Battle;

/// <summary>The map of a battle: cells of one unit, what stands on them, where players are born, and who sees what.</summary>
public partial class Map : IInitializable<GameContext, GameCreateInfo>, IFrameUpdator
{
    /// <summary>The cell of every place outside the map: no ground, no way.</summary>
    public readonly MapGrid ErrorGrid = new() { HasGround = false, CanPath = false };

    private readonly List<CampViewField> _viewFields = [];
    private readonly Dictionary<uint, PoolObjectHandleList<Entity>> _mapEntities = [];

    public Map() => (HasGround, NoBlock, NoHole) = (CheckGridHasGround, CheckGridNoBlock, CheckGridNoHole);

    /// <summary>The extent in fixed-point units.</summary>
    public Vector2d Size { get; private set; }
    public int Width { get; private set; }
    public int Height { get; private set; }
    public int GridCnt => Width * Height;

    public GameContext Context { get; private set; } = null!;
    public MapConfig Config { get; private set; } = null!;
    public Weather? Weather { get; private set; }

    /// <summary>Finds ways over the cells.</summary>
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

    /// <summary>Puts an entity under an id by which modes, components and sequences find it; 0 does nothing.</summary>
    public void AddMapEntity(uint mapEntId, Entity? ent)
    {
        if (mapEntId == 0 || ent == null)
            return;

        if (GetMapEntityList(mapEntId) is not { } list)
            _mapEntities[mapEntId] = list = new();

        list.Add(ent);
    }

    /// <summary>The living entities in the order they were added; none for an unknown id.</summary>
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

    /// <summary>None for 0 and for an unknown id.</summary>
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
