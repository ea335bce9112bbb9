namespace Skirmish.Client;

/// <summary>Shows one node if the entity has an owner, and another if it has none.</summary>
public sealed class OwnerPerformer : EntitySubPerformer
{
    [Optional] public SceneNode? ObjHasOnwer;
    [Optional] public SceneNode? ObjNoOwner;

    protected override void OnInitialize()
    {
        Show(_entity.DirectOwner);
        _entity.OwnerChangeCallback += OnOwnerChange;
    }

    protected override void OnUninitialize() => _entity.OwnerChangeCallback -= OnOwnerChange;

    private void OnOwnerChange(Entity? oldOwner, Entity? newOwner) => Show(newOwner);

    private void Show(Entity? owner)
    {
        if (ObjHasOnwer)
            ObjHasOnwer.SetActive(owner != null);
        if (ObjNoOwner)
            ObjNoOwner.SetActive(owner == null);
    }
}
