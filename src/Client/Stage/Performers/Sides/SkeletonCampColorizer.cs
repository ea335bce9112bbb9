namespace Skirmish.Client;

/// <summary>Base class of components that display a side on a skeleton. Applied again when the skeleton is rebuilt.</summary>
public abstract class SkeletonCampColorizer : CampColorizerImpl
{
    /// <summary>Defaults to the renderer on the same node.</summary>
    [Optional] public SkeletonRenderer? Sr;

    protected sealed override void Refresh()
    {
        if (Sr && Sr.skeleton is { } skeleton)
            Show(skeleton);
    }

    protected abstract void Show(Skeleton skeleton);

    protected override void OnCreate()
    {
        if (!Sr)
            Sr = SceneNode.Get<SkeletonRenderer>();
        if (Sr)
            Sr.OnReset += OnReset;
    }

    protected override void OnDestroy()
    {
        if (Sr)
            Sr.OnReset -= OnReset;
    }

    private void OnReset(SkeletonRenderer renderer) => Refresh();
}
