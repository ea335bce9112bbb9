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
    public static void MakeRoom(Rectangle note)
    {
        var place = note.SceneNode.Position.AsVector2() + note.Rect.Min;
        var free = place.Y;
        foreach (var (node, thing) in AllThings(note.SceneNode).OrderBy(static thing => thing.Place.Min.Y))
        {
            var isBeside = thing.Min.X >= place.X + note.Size.X || thing.Max.X <= place.X;
            var isFar = thing.Min.Y >= free + note.Size.Y || thing.Max.Y <= free;
            if (!isBeside && !isFar && !IsHidden(node))
                free = thing.Max.Y;
        }
        if (free + note.Size.Y <= ScreenSize.Y / 2)
            note.SceneNode.Position += new Vector3(0, free - place.Y, 0);
    }

    private static IEnumerable<(SceneNode Node, Rect Place)> AllThings(SceneNode note)
    {
        var corners = new Vector3[4];
        foreach (var graphic in AllOnScreen<Graphic>())
        {
            if (!IsVisibleObject(graphic) || graphic.SceneNode.IsBelow(note))
                continue;
            graphic.SceneNode.Rectangle!.GetWorldCorners(corners);
            var place = Rectangles.Between(corners[0].AsVector2(), corners[2].AsVector2());
            yield return (graphic.SceneNode, graphic is Image ? place.Grow(-PictureEdge) : place);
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
        !IsOpen(node.Parent, CenterOf(node))
        || (DrawList.FindAt(PixelOf(node)).Item1 is { } touched && OrderOf(touched.SceneNode) > OrderOf(node));

    private static int OrderOf(SceneNode node)
    {
        var canvas = node.GetAbove<Canvas>()!;
        while (!canvas.IsSortedSeparately)
            canvas = canvas.SceneNode.Parent!.GetAbove<Canvas>()!;
        return canvas.Order;
    }
}
