namespace Skirmish.Battle;

/// <summary>Listens to one entity for as long as it lasts. Where there is none, the clip is silent.</summary>
public abstract class ListenerClip<T, TMeta> : FunctionClip<T, TMeta>
    where T : ListenerClip<T, TMeta>, new()
    where TMeta : ListenerClipMeta
{
    private PoolObjectHandle<Entity> _entity;

    /// <summary>None before the clip starts, after it stopped, and once the entity is gone.</summary>
    protected Entity? Entity => _entity.Value;

    public override void OnStart()
    {
        _entity = Meta.Ent.GetEntity(Param);
        if (Entity is { } entity)
            Subscribe(entity);
    }

    public override void OnStop()
    {
        if (Entity is { } entity)
            Unsubscribe(entity);

        _entity = default;
    }

    protected abstract void Subscribe(Entity entity);
    protected abstract void Unsubscribe(Entity entity);
}

public class ListenerClipMeta
{
    public FsParamIndex Ent;
}
