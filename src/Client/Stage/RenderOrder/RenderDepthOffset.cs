using System.Collections;

// Unreachable: the styles of templates define the drawing order
namespace Skirmish.Client;

/// <summary>Draws a node directly in front of or behind another one.</summary>
public sealed class RenderDepthOffset : Component
{
    [Flags]
    public enum ApplyMode
    {
        OnAwake = 1,
        OnStart = 2,
        OnEnable = 4,
        OnUpdate = 8,
    }

    public ApplyMode Mode = ApplyMode.OnAwake;

    /// <summary>The reference: this canvas, or else the renderer.</summary>
    [Optional] public Canvas? AttachCanvas;
    [Optional] public Renderer? AttachRenderer;

    /// <summary>Applies to the node's canvas instead of its renderers.</summary>
    public bool IsUI;

    /// <summary>Waits until the end of the frame, because a new screen gets its sorting order after it was created.</summary>
    public bool DelayRefresh = true;

    public int SortingOrderOffset;

    private Routine? _waiting;

    public void Refresh()
    {
        var source = AttachCanvas ? AttachCanvas : AttachRenderer;
        if (!source)
            return;
        var (layer, order) = (source.SortingLayerName, source.SortingOrder + SortingOrderOffset);
        if (IsUI)
            SceneNode.SetUiRenderDepth(layer, order);
        else
            SceneNode.SetRenderDepth(layer, order);
    }

    protected override void OnCreate() => RefreshAt(ApplyMode.OnAwake);

    protected override void OnStart() => RefreshAt(ApplyMode.OnStart);

    protected override void OnEnable() => RefreshAt(ApplyMode.OnEnable);

    protected override void OnLateUpdate()
    {
        if ((Mode & ApplyMode.OnUpdate) != 0)
            Refresh();
    }

    private void RefreshAt(ApplyMode moment)
    {
        if (!Mode.HasFlag(moment))
            return;
        if (!DelayRefresh)
        {
            Refresh();
            return;
        }
        StopRoutine(_waiting);
        _waiting = StartRoutine(RefreshLater());
    }

    private IEnumerator RefreshLater()
    {
        yield return Wait.EndOfFrame;
        Refresh();
    }
}
