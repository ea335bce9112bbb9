// Unreachable: the styles of templates define the drawing order
namespace Skirmish.Client;

/// <summary>Sets the sorting layer and order of all renderers of a node.</summary>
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

    /// <summary>Applies to the node's canvas instead of its renderers.</summary>
    public bool IsUI;

    public string SortingLayer = "Default";
    public int SortingOrder;

    /// <summary>Defaults to all renderers of the node and its children.</summary>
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
