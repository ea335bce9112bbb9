namespace Skirmish.Engine;

public sealed partial class Canvas
{
    // Larger images are treated as backgrounds.
    private static readonly Vector2 MaxObjectSize = new(300, 120);

    // This much of an image's edge may be covered.
    private const float PictureEdge = 10;

    /// <summary>
    /// Moves a temporary message up, so that it does not cover texts, sliders or small images. Does not move it if there is not
    /// enough free space in the lower half of the screen.
    /// </summary>
    public static void MoveAboveObstacles(Rectangle message)
    {
        var corner = message.SceneNode.Position.AsVector2() + message.Rect.Min;
        var freeY = corner.Y;
        foreach (var (node, area) in FindObstacles(message.SceneNode).OrderBy(static obstacle => obstacle.Area.Min.Y))
        {
            var isBeside = area.Min.X >= corner.X + message.Size.X || area.Max.X <= corner.X;
            var isAboveOrBelow = area.Min.Y >= freeY + message.Size.Y || area.Max.Y <= freeY;
            if (!isBeside && !isAboveOrBelow && !IsHidden(node))
                freeY = area.Max.Y;
        }
        if (freeY + message.Size.Y <= ScreenSize.Y / 2)
            message.SceneNode.Position += new Vector3(0, freeY - corner.Y, 0);
    }

    private static IEnumerable<(SceneNode Node, Rect Area)> FindObstacles(SceneNode message)
    {
        var corners = new Vector3[4];
        foreach (var graphic in AllOnScreen<Graphic>())
        {
            if (!IsVisibleObject(graphic) || graphic.SceneNode.IsBelow(message))
                continue;
            graphic.SceneNode.Rectangle!.GetWorldCorners(corners);
            var area = Rectangles.Between(corners[0].AsVector2(), corners[2].AsVector2());
            yield return (graphic.SceneNode, graphic is Image ? area.Grow(-PictureEdge) : area);
        }
    }

    private static bool IsVisibleObject(Graphic graphic) => graphic switch
    {
        Label label => label.Text != "",
        Image image => image.Color.a > 0 && IsSmall(image.SceneNode.Rectangle!.Size),
        _ => graphic is Slider,
    };

    private static bool IsSmall(Vector2 size) => size.X <= MaxObjectSize.X && size.Y <= MaxObjectSize.Y;

    /// <summary>True if the node was scrolled out of view or is covered by another one.</summary>
    private static bool IsHidden(SceneNode node) =>
        !ParentsAllowPointer(node.Parent, CenterOf(node))
        || (DrawList.FindAt(PixelOf(node)).Item1 is { } touched && OrderOf(touched.SceneNode) > OrderOf(node));

    private static int OrderOf(SceneNode node)
    {
        var canvas = node.GetAbove<Canvas>()!;
        while (!canvas.IsSortedSeparately)
            canvas = canvas.SceneNode.Parent!.GetAbove<Canvas>()!;
        return canvas.Order;
    }
}
