using System.Collections;

// Unmet: the styles of templates say what is drawn before what
namespace Skirmish.Client;

/// <summary>Draws a node a little above or below something else.</summary>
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

    /// <summary>What the node keeps to: this canvas, or else that renderer.</summary>
    [Optional] public Canvas? AttachCanvas;
    [Optional] public Renderer? AttachRenderer;

    /// <summary>Counts for a canvas at the node, not for renderers.</summary>
    public bool IsUI;

    /// <summary>Waits until this frame is drawn: whoever opens a screen gives it its place a little later.</summary>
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
