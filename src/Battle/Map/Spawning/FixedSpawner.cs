namespace Skirmish.Battle;

/// <summary>Spawns batches of entities at a fixed position.</summary>
public class FixedSpawner : IInitializable<Map, FixedSpawnConfig>, IFrameUpdator
{
    public readonly PoolObjectHandleList<Entity> EntList = [];

    private Map _map = null!;
    private EntityCreateInfo _createInfo = null!;
    private int _maxSpawnCnt;

    // Negative for an unlimited number of batches.
    private int _leftBatch;

    // A batch starts when this timer reaches the interval.
    private int _counterMs;
    private int _spawnCount;

    public FixedSpawnConfig Config { get; private set; } = null!;
    public uint Id => Config.Id;
    public bool Active { get; set; }

    private bool WaitsForDeaths => Config.Mode == FixedSpawnMode.TimeOnDead;

    public virtual void Initialize(Map map, FixedSpawnConfig config)
    {
        _map = map;
        Config = config;
        Active = config.Active;
        _createInfo = new() { ResId = config.ResId, CampId = config.CampId, Pos = config.Pos, Angle = config.Angle };
        _createInfo.AddMetas(config.DynMetas.Metas);
        _maxSpawnCnt = config.Count;
        _leftBatch = config.BatchCnt;
        _counterMs = config.ItvlMs - config.DelayMs;
        _spawnCount = 0;
    }

    /// <summary>The spawned entities remain in the battle.</summary>
    public virtual void Uninitialize()
    {
        _map = null!;
        Config = null!;
    }

    public virtual void UpdateFrame()
    {
        if (_counterMs == 0 && WaitsForDeaths && HasEntities())
            return;

        var frameMs = _map.Context.FrameSynchr.MsPerFrame;
        if (_leftBatch == 0)
        {
            // Keep the timer at the interval, so that a batch that is added later starts immediately.
            _counterMs = Math.Max(_counterMs, Math.Min(_counterMs + frameMs, Config.ItvlMs));
            return;
        }

        _counterMs += frameMs;
        while (_counterMs >= Config.ItvlMs && SpawnBatch())
        {
            _counterMs = WaitsForDeaths ? 0 : _counterMs - Config.ItvlMs;
            _spawnCount = 0;
            if (_leftBatch > 0)
                _leftBatch--;
        }
    }

    /// <summary>Spawns one entity immediately, independently of the batches.</summary>
    public Entity? CreateOne()
    {
        var entity = _map.Context.EntityMgr.CreateEntity(_createInfo);
        EntList.Trim();
        if (entity != null)
            EntList.Add(entity);

        _map.AddMapEntity(Config.MapEntId, entity);
        return entity;
    }

    /// <summary>Adds a number, which can be negative, to the size of the current batch and of all later ones.</summary>
    public void ChangeSpawnCount(int cnt) => _maxSpawnCnt += cnt;
    public void SetSpawnResId(uint resId) => _createInfo.ResId = resId;

    public void AddBatch(int batchCnt)
    {
        if (_leftBatch >= 0)
            _leftBatch += batchCnt;
    }

    private bool HasEntities()
    {
        EntList.Trim();
        return EntList.Count > 0;
    }

    /// <summary>Returns true if the batch is complete. An inactive spawner skips entities instead of delaying them.</summary>
    private bool SpawnBatch()
    {
        for (; _spawnCount < _maxSpawnCnt; _spawnCount++)
        {
            if (_counterMs < Config.ItvlMs + _spawnCount * Config.EachItvlMs)
                return false;

            if (Active)
                CreateOne();
        }

        return true;
    }
}
