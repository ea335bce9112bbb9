namespace Skirmish.Engine;

public sealed partial class Canvas
{
    /// <summary>All nodes that can be clicked or edited at the moment, in the order of the tree.</summary>
    internal static List<SceneNode> Reachable() =>
    [
        .. AllOnScreen<Component>()
            .Where(static component => component is IClicked or Slider { Interactable: true })
            .Select(static component => component.SceneNode).Distinct()
            .Where(static node => DrawList.FindAt(PixelOf(node)).Item1 is { } touched && touched.SceneNode.IsBelow(node)),
    ];

    /// <summary>The position of the node's center on the screen, in pixels.</summary>
    public static Vector2 PixelOf(SceneNode node) => ScreenCamera.WorldToScreen(new(CenterOf(node), 0)).AsVector2();

    /// <summary>The node's center in world coordinates.</summary>
    internal static Vector2 CenterOf(SceneNode node) =>
        node.Rectangle ? node.Point(new(node.Rectangle.Rect.Center, 0)).AsVector2() : node.Position.AsVector2();

    /// <summary>The topmost graphic at a position in world coordinates that accepts pointer events.</summary>
    internal Graphic? FindAt(Vector2 point) =>
        IsSortedSeparately && ParentsAllowPointer(SceneNode.Parent, point) ? FindAt(SceneNode, point) : null;

    private Graphic? FindAt(SceneNode node, Vector2 point)
    {
        if (node != SceneNode && node.Get<Canvas>() is { } nested && (nested.IsSortedSeparately || !nested.IsOn))
            return null;
        if (!AllowsPointer(node, point))
            return null;
        for (var i = node.Children.Count - 1; i >= 0; i--)
        {
            if (node.Children[i].ActiveSelf && FindAt(node.Children[i], point) is { } found)
                return found;
        }
        foreach (var component in node.Components)
        {
            if (component is Graphic { IsOn: true } graphic && graphic.IsHit(point) && Pointers.MayHit(node))
                return graphic;
        }
        return null;
    }

    private static IEnumerable<T> AllOnScreen<T>() where T : Component =>
        EnabledCanvases.Where(static canvas => canvas is { IsTopmost: true, InWorld: false })
            .SelectMany(static canvas => canvas.SceneNode.GetAllBelow<T>());

    private static bool ParentsAllowPointer(SceneNode? node, Vector2 point)
    {
        while (node && AllowsPointer(node, point))
            node = node.Parent;
        return !node;
    }

    private static bool AllowsPointer(SceneNode node, Vector2 point)
    {
        foreach (var component in node.Components)
        {
            if (component is CanvasGroup { IsOn: true, Touch: false })
                return false;
            if (component is Mask { IsOn: true } mask && !mask.Area.Contains(point))
                return false;
        }
        return true;
    }
}
