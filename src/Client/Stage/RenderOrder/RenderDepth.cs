// Unmet: the styles of templates say what is drawn before what
namespace Skirmish.Client;

/// <summary>Puts what is drawn at a node into a layer and order.</summary>
public sealed class RenderDepth : Component
{
    [Flags]
    public enum ApplyMode
    {
        Manual = 0,
        OnAwake = 1,
        OnStart = 2,
        OnEnable = 4,
    }

    public ApplyMode Mode = ApplyMode.OnAwake;

    /// <summary>Counts for a canvas at the node, not for renderers.</summary>
    public bool IsUI;

    public string SortingLayer = "Default";
    public int SortingOrder;

    /// <summary>All at the node and below it, if none are named.</summary>
    [Optional] public Renderer[] Renderers = [];

    public void Refresh()
    {
        if (IsUI)
            SceneNode.SetUiRenderDepth(SortingLayer, SortingOrder);
        else if (Renderers.Length == 0)
            SceneNode.SetRenderDepth(SortingLayer, SortingOrder);
        foreach (var renderer in IsUI ? [] : Renderers)
            renderer.SetDepth(SortingLayer, SortingOrder);
    }

    protected override void OnCreate() => RefreshAt(ApplyMode.OnAwake);

    protected override void OnStart() => RefreshAt(ApplyMode.OnStart);

    protected override void OnEnable() => RefreshAt(ApplyMode.OnEnable);

    private void RefreshAt(ApplyMode moment)
    {
        if (Mode.HasFlag(moment))
            Refresh();
    }
}
