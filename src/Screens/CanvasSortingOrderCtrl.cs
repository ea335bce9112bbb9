namespace Skirmish.Screens;

// Unreachable: for canvases with manual sorting orders; popups set theirs automatically
/// <summary>Keeps a canvas at a fixed sorting order relative to its parent canvas.</summary>
public sealed class CanvasSortingOrderCtrl : Component
{
    /// <summary>If null, the canvas on its own node.</summary>
    [Optional] public Canvas? Canvas;

    /// <summary>If null, the next one above.</summary>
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
