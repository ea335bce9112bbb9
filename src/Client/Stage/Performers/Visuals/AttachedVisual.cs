namespace Skirmish.Client;

/// <summary>Base class of effects that are attached to an entity while a condition is met.</summary>
public abstract class AttachedVisual(Entity owner, string? path, uint skin) : IVisual, IPresentationUpdator
{
    IPresentationUpdator? IPresentationUpdator.Prev { get; set; }
    IPresentationUpdator? IPresentationUpdator.Next { get; set; }

    protected Entity Owner => owner;
    protected SceneNode? Node { get; private set; }

    /// <summary>The parent of the effect. Null while the owner has no view.</summary>
    protected virtual SceneNode? Parent => owner.Performer?.RootNode;
    protected abstract bool IsShown { get; }

    public void Changed()
    {
        if (IsShown == Node)
            return;

        if (IsShown)
            Show();
        else
            Release();
    }

    public void Release()
    {
        if (!Node)
            return;

        GameStuff.RemovePresentationUpdator(this);
        GameObjectPoolMgr.Recycle(Node);
        Node = null;
    }

    public abstract void UpdatePresentation();

    protected virtual void OnShow() { }

    private void Show()
    {
        if (Parent is not { } parent)
            return;

        Node = SkinUtility.AllocPrefab(path, skin, parent);
        if (!Node)
            return;

        Node.ShowCamp(owner.CampId);
        OnShow();
        UpdatePresentation();
        GameStuff.AddPresentationUpdator(this);
    }
}
