namespace Skirmish.Battle;

/// <summary>Waits for an event of an entity. Fails immediately if there is no entity.</summary>
public abstract class EntityWaitClip<T, TMeta> : WaitClip<T, TMeta>
    where T : EntityWaitClip<T, TMeta>, new()
    where TMeta : EntityWaitClipMeta
{
    private PoolObjectHandle<Entity> _entity;

    protected Entity? Entity => _entity.Value;

    protected sealed override void StartWaiting()
    {
        _entity = Meta.Ent.GetEntity(Param);
        if (Entity is { } entity)
            Subscribe(entity);
        else
            Fail();
    }

    protected sealed override void StopWaiting()
    {
        if (Entity is { } entity)
            Unsubscribe(entity);

        _entity = default;
    }

    /// <summary>May succeed immediately.</summary>
    protected abstract void Subscribe(Entity entity);
    protected abstract void Unsubscribe(Entity entity);
}

public class EntityWaitClipMeta : WaitClipMeta
{
    public FsParamIndex Ent;
}
