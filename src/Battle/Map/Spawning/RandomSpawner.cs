namespace Skirmish.Battle;

/// <summary>Spawns entities at random positions.</summary>
public class RandomSpawner : IInitializable<Map, UnitRandomSpawnConfig>, IFrameUpdator
{
    private readonly PoolObjectHandleList<Entity> _entities = [];
    private Map _map = null!;
    private EntityCreateInfo _createInfo = null!;
    private int _counterMs;

    public UnitRandomSpawnConfig Config { get; private set; } = null!;

    public virtual void Initialize(Map map, UnitRandomSpawnConfig config)
    {
        _map = map;
        Config = config;
        _counterMs = 0;
        _createInfo = new() { ResId = config.ResId, CampId = config.CampId };
        for (var i = 0; i < config.InitCount; i++)
            CreateOne();
    }

    public virtual void Uninitialize()
    {
        DestroyAll();
        _map = null!;
        Config = null!;
    }

    public virtual void UpdateFrame()
    {
        _counterMs += _map.Context.FrameSynchr.MsPerFrame;
        if (_counterMs < Config.SpawnCdMs)
            return;

        _counterMs = 0;
        if (!IsFull())
            CreateOne();
    }

    public void CreateOne()
    {
        _createInfo.Pos = _map.GetRandomPosOnGround(null);
        if (_map.Context.EntityMgr.CreateEntity(_createInfo) is { } entity)
            _entities.Add(entity);
    }

    public void DestroyAll()
    {
        for (var i = 0; i < _entities.Count; i++)
            _entities[i]?.DestroySelf();

        _entities.Clear();
    }

    private bool IsFull()
    {
        if (Config.MaxCount <= 0 || _entities.Count < Config.MaxCount)
            return false;

        _entities.Trim();
        return _entities.Count >= Config.MaxCount;
    }
}
