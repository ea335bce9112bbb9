namespace Skirmish.Battle;

/// <summary>The map of a battle: cells of one unit, what stands on them, where players are born, and who sees what.</summary>
public partial class Map : IInitializable<GameContext, GameCreateInfo>, IFrameUpdator
{
    /// <summary>The cell of every place outside the map: no ground, no way.</summary>
    public static readonly MapGrid ErrorGrid = new() { HasGround = false, CanPath = false };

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

    public virtual void Initialize(GameContext data, GameCreateInfo info) => throw new NotSupportedException("Map.Initialize");
    public virtual void Uninitialize() => throw new NotSupportedException("Map.Uninitialize");
    public virtual void UpdateFrame() => throw new NotSupportedException("Map.UpdateFrame");
    public void PostUpdateFrame() => throw new NotSupportedException("Map.PostUpdateFrame");

    /// <summary>Puts an entity under an id by which modes, components and sequences find it; 0 does nothing.</summary>
    public void AddMapEntity(uint mapEntId, Entity? ent) => throw new NotSupportedException("Map.AddMapEntity");

    /// <summary>The living entities in the order they were added; none for an unknown id.</summary>
    public PoolObjectHandleList<Entity>? GetMapEntityList(uint mapEntId) => throw new NotSupportedException("Map.GetMapEntityList");

    public CampViewField GetViewField(uint camp) => throw new NotSupportedException("Map.GetViewField");

    /// <summary>None for 0 and for an unknown id.</summary>
    public GridPathInfo? GetGridPath(uint id) => throw new NotSupportedException("Map.GetGridPath");
}
