namespace Skirmish.Battle;

/// <summary>The entities of a battle. Removing an entity moves the last one to its index.</summary>
public class EntityManager
{
    public Action<Entity>? EntityCreateCallback;
    public Action<Entity>? EntityDestroyCallback;

    private const int InitialCapacity = 512;

    private readonly IdGenerator _idGenerator = new();

    // Ids are small and reused, so an array is faster than a dictionary.
    private Entity?[] _entityById = new Entity?[InitialCapacity];
    private ObjectPool<Entity> _pool = null!;
    private bool _needDestroyEnt;
    private bool _isDestroyingAll;

    public GameContext GameContext { get; private set; } = null!;

    /// <summary>Includes entities that are marked for destruction.</summary>
    public FastList<Entity> EntityList { get; } = new(InitialCapacity);

    public void Initialize(GameContext context)
    {
        GameContext = context;
        _pool = BattleHost.Entities;
        _needDestroyEnt = _isDestroyingAll = false;
    }

    public void Uninitialize() => DestroyAllEntities();

    /// <summary>Returns null if the record is unknown, or while all entities are being destroyed.</summary>
    public Entity? CreateEntity(EntityCreateInfo createInfo)
    {
        if (_isDestroyingAll || ResMetaManager<EntityRes>.Instance.GetRes(createInfo.ResId) is not { } res)
            return null;

        var entity = _pool.Alloc();
        Register(entity);
        entity.Initialize(GameContext, res, createInfo);
        EntityCreateCallback.Raise(entity);
        return entity;
    }

    /// <summary>Marks the entity for destruction at the end of the frame. Until then it keeps its id and its components.</summary>
    public void DestroyEntity(Entity? entity)
    {
        if (entity == null || entity.Destroyed)
            return;

        EntityDestroyCallback.Raise(entity);
        entity.Destroyed = true;
        _needDestroyEnt = true;
    }

    public void DestroyAllEntities()
    {
        _isDestroyingAll = true;
        for (var i = 0; i < EntityList.Count; i++)
            DestroyEntity(EntityList[i]);

        DestroyMarkedEntities();
        _isDestroyingAll = false;
    }

    /// <summary>Destroys the entities that were marked during the frame.</summary>
    public void PostUpdateFrame()
    {
        if (_needDestroyEnt)
            DestroyMarkedEntities();
    }

    /// <summary>Also finds entities that are marked for destruction.</summary>
    public Entity? GetEntity(uint id) => id < (uint)_entityById.Length ? _entityById[id] : null;

    public Entity? GetEntityByResId(uint resId)
    {
        foreach (var entity in QueryEntityByResId(resId))
            return entity;

        return null;
    }

    public EntityQuery QueryEntityByResId(uint resId) => new(EntityList, resId);

    /// <summary>
    /// The nearest entity within the radius. A <paramref name="resId"/> of 0 stands for any record. The filter is only called for entities
    /// that are nearer than the best one so far.
    /// </summary>
    public Entity? FindNearestEntity(Vector2d pos, long maxRadius, uint resId, Func<Entity, bool>? filter)
    {
        Entity? nearest = null;
        var best = FixedMath.FixSquare(maxRadius);
        for (var i = 0; i < EntityList.Count; i++)
        {
            var entity = EntityList[i];
            if (entity.Destroyed || resId != 0 && entity.ResID != resId || entity.Transform2D is not { } transform)
                continue;

            var distance = transform.Pos.SqrDistance(pos);
            if (distance < best && (filter == null || filter(entity)))
                (nearest, best) = (entity, distance);
        }

        return nearest;
    }

    /// <summary>Includes entities that the action creates. Skips those that are marked for destruction.</summary>
    public void ForeachEntity(Action<Entity> action)
    {
        for (var i = 0; i < EntityList.Count; i++)
        {
            if (!EntityList[i].Destroyed)
                action(EntityList[i]);
        }
    }

    private void Register(Entity entity)
    {
        entity.ID = _idGenerator.Get();
        if (entity.ID >= _entityById.Length)
            Array.Resize(ref _entityById, 2 * _entityById.Length);

        _entityById[entity.ID] = entity;
        EntityList.Add(entity);
    }

    // The order in which ids are returned is part of the simulation, because it determines the next ids.
    private void DestroyMarkedEntities()
    {
        _needDestroyEnt = false;
        for (var i = 0; i < EntityList.Count;)
        {
            var entity = EntityList[i];
            if (!entity.Destroyed)
            {
                i++;
                continue;
            }

            entity.Uninitalize();
            EntityList.FastRemoveAt(i);
            _idGenerator.Return(entity.ID);
            _entityById[entity.ID] = null;
            entity.ID = 0;
            _pool.Recycle(entity);
        }
    }
}
