namespace Skirmish.Battle;

/// <summary>The entities of a battle. List order changes when an entity leaves: the last one takes its place.</summary>
public class EntityManager
{
    public Action<Entity>? EntityCreateCallback;
    public Action<Entity>? EntityDestroyCallback;

    public GameContext GameContext { get; private set; } = null!;

    /// <summary>Entities marked for destruction are still in it.</summary>
    public FastList<Entity> EntityList { get; } = new();

    public void Initialize(GameContext context) => throw new NotSupportedException("EntityManager.Initialize");
    public void Uninitialize() => DestroyAllEntities();

    /// <summary>None when the record is unknown.</summary>
    public Entity? CreateEntity(EntityCreateInfo createInfo) => throw new NotSupportedException("EntityManager.CreateEntity");
    public void DestroyEntity(Entity entity) => throw new NotSupportedException("EntityManager.DestroyEntity");
    public void DestroyAllEntities() => throw new NotSupportedException("EntityManager.DestroyAllEntities");

    /// <summary>Destroys what was marked during the frame.</summary>
    public void PostUpdateFrame() => throw new NotSupportedException("EntityManager.PostUpdateFrame");

    /// <summary>Finds marked entities too.</summary>
    public Entity? GetEntity(uint id) => throw new NotSupportedException("EntityManager.GetEntity");
    public Entity? GetEntityByResId(uint resId) => throw new NotSupportedException("EntityManager.GetEntityByResId");
    public EntityQuery QueryEntityByResId(uint resId) => new(EntityList, resId);

    public Entity? FindNearestEntity(Vector2d pos, long maxRadius, uint resId, Func<Entity, bool>? filter) => throw new NotSupportedException("EntityManager.FindNearestEntity");

    /// <summary>Visits entities that the action itself creates, but none that is marked.</summary>
    public void ForeachEntity(Action<Entity> action) => throw new NotSupportedException("EntityManager.ForeachEntity");
}
