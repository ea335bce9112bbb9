namespace Skirmish.Engine;

/// <summary>
/// Draws the graphics below its node in the order of the tree. The root canvas of a screen fills the window. It is at least 960 ×
/// 540 units large, and larger in one direction if the window has different proportions. The origin is in the center.
/// </summary>
public sealed partial class Canvas : Renderer
{
    public static readonly Vector2 MinSize = new(960, 540);

    private static readonly List<Canvas> EnabledCanvases = [];
    private static Camera? _screenCamera;

    static Canvas()
    {
        Frame.Layout += ArrangeAll;
        Pointers.Begin();
        Keyboard.Begin();
    }

    /// <summary>Canvases with higher values are drawn above others. Setting it enables <see cref="OverrideSorting"/>.</summary>
    public int Order
    {
        get => SortingOrder;
        set
        {
            SortingOrder = value;
            OverrideSorting = true;
        }
    }

    /// <summary>If true, a nested canvas is drawn at its own order. Otherwise it is drawn together with the outer canvas.</summary>
    public bool OverrideSorting { get; set; }

    /// <summary>True for a canvas in the game world, with the size and position of its node.</summary>
    public bool InWorld { get; set; }

    /// <summary>The camera for all screens. It only draws the layer "UI".</summary>
    public static Camera ScreenCamera => _screenCamera ? _screenCamera : _screenCamera = MakeCamera();

    /// <summary>In units.</summary>
    public static Vector2 ScreenSize => Pixels / ScreenScale;

    /// <summary>Pixels per unit.</summary>
    public static float ScreenScale
    {
        get
        {
            var scale = Pixels / MinSize;
            return Math.Min(scale.X, scale.Y);
        }
    }

    public override Rect Bounds => InWorld ? base.Bounds : Rectangles.Between(-ScreenSize / 2, ScreenSize / 2);

    protected override Rect LocalBounds => SceneNode.Rectangle ? SceneNode.Rectangle.Rect : default;

    // At least 1, because the size of a minimized window is 0.
    private static Vector2 Pixels => Vector2.Max(Display.Size, Vector2.One);

    private bool IsTopmost => !SceneNode.Parent || !SceneNode.Parent.GetAbove<Canvas>();

    /// <summary>True if it is not drawn by an outer canvas.</summary>
    private bool IsSortedSeparately => OverrideSorting || IsTopmost;

    protected override void OnCreate()
    {
        if (InWorld)
            return;
        if (SceneNode.Layer == Layers.Default)
            SceneNode.Layer = Layers.UI;
        FillScreen();
    }

    protected override void OnEnable() => EnabledCanvases.Add(this);

    protected override void OnDisable() => EnabledCanvases.Remove(this);

    internal override void Draw(in View view)
    {
        if (!IsSortedSeparately)
            return;
        Draw(view, SceneNode, ParentEffects.Above(SceneNode));
        view.Clip(null);
    }

    internal override void Prepare(in View view)
    {
        foreach (var label in SceneNode.GetAllBelow<Label>(inactive: true))
            label.Prepare(view);
    }

    private void Draw(in View view, SceneNode node, in ParentEffects parentEffects)
    {
        if (node != SceneNode && node.Get<Canvas>() is { } nested && (nested.IsSortedSeparately || !nested.IsOn))
            return;
        var effects = parentEffects.Add(node);
        foreach (var component in node.Components)
        {
            if (component is Graphic { IsOn: true } graphic)
            {
                view.Clip(effects.Clip);
                graphic.Draw(view, effects);
            }
            else if (component is Renderer renderer)
                AssignSorting(renderer);
        }
        foreach (var child in node.Children)
        {
            if (child.ActiveSelf)
                Draw(view, child, effects);
        }
        if (!ReferenceEquals(node, Focus.Node) || !Focus.IsShown || !node.Rectangle)
            return;
        view.Clip(parentEffects.Clip);

        // Two colors, so that the focus frame is visible on any background.
        view.At(node.ToWorld.Flat, new(Theme.Ink)).Sliced(Shapes.Frame, node.Rectangle.Rect.Grow(5));
        view.At(node.ToWorld.Flat, new(Theme.Accent)).Sliced(Shapes.Frame, node.Rectangle.Rect.Grow(3));
    }

    /// <summary>
    /// Assigns new renderers to the canvas that contains them before they are drawn. Otherwise, the cameras of the game world would
    /// draw them, much too large.
    /// </summary>
    internal static void AssignCanvas(Renderer renderer)
    {
        var canvas = renderer.SceneNode ? renderer.SceneNode.GetAbove<Canvas>() : null;
        while (canvas && !canvas.IsSortedSeparately)
            canvas = canvas.SceneNode.Parent!.GetAbove<Canvas>();
        if (canvas && canvas != renderer)
            canvas.AssignSorting(renderer);
    }

    /// <summary>Draws renderers such as particle systems above the canvas, unless they have their own layer.</summary>
    private void AssignSorting(Renderer renderer)
    {
        if (renderer.SceneNode.Layer != Layers.Default || InWorld)
            return;
        renderer.SceneNode.Layer = SceneNode.Layer;
        (renderer.SortingLayer, renderer.SortingOrder) = (SortingLayer, SortingOrder);
    }

    private void FillScreen()
    {
        if (InWorld || (SceneNode.Parent && SceneNode.Parent.Rectangle))
            return;
        var rectangle = SceneNode.GetOrAdd<Rectangle>();
        if (rectangle.SizeDelta == ScreenSize)
            return;
        rectangle.SizeDelta = ScreenSize;
        SceneNode.LocalPosition = new((rectangle.Pivot - new Vector2(0.5f)) * ScreenSize, SceneNode.LocalPosition.Z);
    }

    private static void ArrangeAll()
    {
        if (EnabledCanvases.Count == 0)
            return;
        ScreenCamera.HalfHeight = ScreenSize.Y / 2;
        for (var i = 0; i < EnabledCanvases.Count; i++)
        {
            var canvas = EnabledCanvases[i];
            canvas.FillScreen();
            if (canvas.IsTopmost)
                Arrangement.Run(canvas.SceneNode);
        }
    }

    private static Camera MakeCamera()
    {
        var camera = new SceneNode("ScreenCamera").Add<Camera>();
        (camera.Mask, camera.Order, camera.Clear) = (1u << Layers.UI, 100, CameraClear.DepthOnly);
        camera.HalfHeight = ScreenSize.Y / 2;
        return camera;
    }
}
