namespace Skirmish.Battle;

/// <summary>Listens to events of an entity while the clip runs. Does nothing if there is no entity.</summary>
public abstract class ListenerClip<T, TMeta> : FunctionClip<T, TMeta>
    where T : ListenerClip<T, TMeta>, new()
    where TMeta : ListenerClipMeta
{
    private PoolObjectHandle<Entity> _entity;

    /// <summary>Null while the clip does not run, and after the entity was destroyed.</summary>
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
