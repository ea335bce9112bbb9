namespace Skirmish.Client;

/// <summary>Shows the side on a skeleton, and again whenever that is built anew.</summary>
public abstract class SkeletonCampColorizer : CampColorizerImpl
{
    /// <summary>The one on the same node if there is no other.</summary>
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
