namespace Skirmish.Battle;

/// <summary>
/// Spawns entities around itself, one at a time. Depending on its settings, it waits until the last one was destroyed or moved away.
/// </summary>
[ResMeta(typeof(ResSpawner))]
[DynMeta(typeof(DynSpawnerData))]
public class ComSpawner : ComBase<ResSpawner>, IFrameUpdator
{
    public Action<Entity>? SpawnCallback;

    private readonly Action<Vector2d, Vector2d, TransformType, object?> _onPosChange;
    private readonly Action<Vector2d, Vector2d, TransformType, object?> _onSpawnEntPosChg;
    private DynamicEntityData[] _entities = [];
    private object?[]? _nextSpawnMetas;
    private PoolObjectHandle<Entity> _spawnEnt;
    private int _spawnFrame;
    private bool _canContinueSpawn;
    private bool _entitySelfMoved;

    public ComSpawner()
    {
        _onPosChange = OnPosChange;
        _onSpawnEntPosChg = OnSpawnEntPosChg;
    }

    /// <summary>The elapsed fraction of the spawn interval. 0 while the spawner waits for the last entity to be gone.</summary>
    public long Progress => Math.Max(0, FixedMath.Quotient(CurSpawnTimeMs * FixedMath.One, Meta.GenTimeMs));
    public int TotalSpawnTime => Meta.GenTimeMs;

    /// <summary>Below 0 if the first spawn is delayed by more than one interval.</summary>
    public int CurSpawnTimeMs => _spawnFrame * FrameSynchr.MsPerFrame;
    public uint NextSpawnResId { get; private set; }
    public Entity? LastSpawnEntity => _spawnEnt.Value;
    public int SpawnedBatchCount { get; private set; }

    private bool HasToWait => SpawnedBatchCount > 0 && (Meta.GenTimeMs < 1 || (LastSpawnEntity != null && !_canContinueSpawn));

    public void UpdateFrame()
    {
        if (HasToWait)
            return;

        _spawnFrame++;
        if (CurSpawnTimeMs >= Meta.GenTimeMs)
            Spawn();
    }

    protected override void Warmup(ResSpawner meta, uint skinId)
    {
        foreach (var id in meta.EntityIds)
            Warmupper.WarmupEntity(id, 0);
        Warmupper.WarmupAudio(meta.SpawnAudio);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        SpawnCallback = null;
        _entities = createInfo.GetMeta<DynSpawnerData>()?.Entities ?? [];
        if (Meta.Follow)
            Entity.Transform2D.PosChangeDelg += _onPosChange;

        _spawnEnt = null;
        _spawnFrame = (Meta.GenTimeMs - Meta.GenDelayMs) / FrameSynchr.MsPerFrame;
        _canContinueSpawn = true;
        _entitySelfMoved = false;
        SpawnedBatchCount = 0;
        ChooseNext();
        if (Meta.GenDelayMs < 1)
            Spawn();
    }

    protected override void OnUninitialize()
    {
        if (LastSpawnEntity is { } last)
        {
            last.Transform2D.PosChangeDelg -= _onSpawnEntPosChg;
            last.DestroySelf();
        }

        _spawnEnt = null;
        Entity.Transform2D.PosChangeDelg -= _onPosChange;
        _entities = [];
        _nextSpawnMetas = null;
        NextSpawnResId = 0;
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.Common);

    private void ChooseNext()
    {
        var random = Entity.GameContext.Random;
        (NextSpawnResId, _nextSpawnMetas) = (0, null);
        if (_entities.Length > 0)
        {
            var next = _entities[random.NextInt(_entities.Length)];
            (NextSpawnResId, _nextSpawnMetas) = (next.ResId, next.Metas);
        }
        else if (Meta.EntityIds.Length > 0)
        {
            NextSpawnResId = Meta.EntityIds[random.NextInt(Meta.EntityIds.Length)];
        }
    }

    private void Spawn()
    {
        _spawnFrame = 0;
        SpawnedBatchCount++;

        // Draw the random position even if nothing can be created, so that the random numbers stay in sync.
        if (_entities.Length > 0 || Meta.EntityIds.Length > 0)
        {
            var offset = Meta.MaxRadius > 0 ? Entity.GameContext.Random.NextPosInRadius(Meta.MinRadius, Meta.MaxRadius) : Vector2d.Zero;
            if (Create(offset) is { } entity)
                OnSpawned(entity, offset);
        }
        ChooseNext();
    }

    private Entity? Create(Vector2d offset)
    {
        var info = new EntityCreateInfo
        {
            ResId = NextSpawnResId,
            OwnerPlayer = Entity.OwnerPlayer,
            CampId = Entity.CampId,
            Owner = Meta.AsOwner ? Entity : null,
            Pos = Entity.Transform2D.Pos + (Meta.Gm == SpawnMethod.Default ? offset : Vector2d.Zero),
        };
        info.AddMetas(_nextSpawnMetas);
        return Entity.GameContext.EntityMgr.CreateEntity(info);
    }

    private void OnSpawned(Entity entity, Vector2d offset)
    {
        if (LastSpawnEntity is { } last && !_entitySelfMoved)
            last.Transform2D.PosChangeDelg -= _onSpawnEntPosChg;

        _spawnEnt = entity;
        if (Meta.Gm == SpawnMethod.Eject)
            Entity.GameContext.Throw(entity, Meta.EjectHeight, offset, Entity);

        entity.Transform2D.PosChangeDelg += _onSpawnEntPosChg;
        _entitySelfMoved = false;
        _canContinueSpawn = Meta.Rm == RespawnMethod.Auto;
        BattleHost.View.Sound(new SoundCall(Meta.SpawnAudio, 0) { On = Entity });
        SpawnCallback.Raise(entity);
    }

    // The spawned entity moves with the spawner until something else moves it.
    private void OnPosChange(Vector2d pos, Vector2d delta, TransformType type, object? causer)
    {
        if (!_entitySelfMoved)
            LastSpawnEntity?.Transform2D.SetPosition(pos, TransformType.Effect, Entity);
    }

    private void OnSpawnEntPosChg(Vector2d pos, Vector2d delta, TransformType type, object? causer)
    {
        if (causer == Entity)
            return;

        _entitySelfMoved = true;
        _canContinueSpawn |= Meta.Rm == RespawnMethod.Move;
        LastSpawnEntity?.Transform2D.PosChangeDelg -= _onSpawnEntPosChg;
    }
}
