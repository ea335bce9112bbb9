namespace Skirmish.Client;

/// <summary>Base class of components that display one aspect of an entity.</summary>
public abstract class EntitySubPerformer : Component
{
    protected Entity _entity = null!;

    public void Initialize(Entity entity)
    {
        _entity = entity;
        OnInitialize();
    }

    public void Uninitialize()
    {
        OnUninitialize();
        _entity = null!;
    }

    protected virtual void OnInitialize() { }
    protected virtual void OnUninitialize() { }
}
