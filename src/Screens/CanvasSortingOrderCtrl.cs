namespace Skirmish.Screens;

// Unmet: for canvases that were numbered by hand; popups number their own
/// <summary>Keeps a canvas so far above the one around it, wherever popups move that.</summary>
public sealed class CanvasSortingOrderCtrl : Component
{
    /// <summary>None: the one on its own node.</summary>
    [Optional] public Canvas? Canvas;

    /// <summary>None: the next above.</summary>
    [Optional] public Canvas? ParentCanvas;
    public int OrderOffset;

    protected override void OnCreate()
    {
        if (!Canvas)
            Canvas = SceneNode.Get<Canvas>();
        if (!ParentCanvas && SceneNode.Parent)
            ParentCanvas = SceneNode.Parent.GetAbove<Canvas>();
    }

    protected override void OnUpdate()
    {
        if (Canvas && ParentCanvas)
            Canvas.Order = ParentCanvas.Order + OrderOffset;
    }
}
