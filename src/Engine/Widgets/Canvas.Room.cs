namespace Skirmish.Engine;

public sealed partial class Canvas
{
    /// <summary>
    /// Lifts a note by as little as it takes to cover nothing that is read: no text and no bar. Where all is full it stays.
    /// </summary>
    public static void MakeRoom(Rectangle note)
    {
        var place = note.SceneNode.Position.AsVector2() + note.Rect.Min;
        var free = place.Y;
        foreach (var (node, read) in AllRead(note.SceneNode).OrderBy(static read => read.Place.Min.Y))
        {
            var isBeside = read.Min.X >= place.X + note.Size.X || read.Max.X <= place.X;
            var isFar = read.Min.Y >= free + note.Size.Y || read.Max.Y <= free;
            if (!isBeside && !isFar && !IsHidden(node))
                free = read.Max.Y;
        }
        if (free + note.Size.Y <= ScreenSize.Y / 2)
            note.SceneNode.Position += new Vector3(0, free - place.Y, 0);
    }

    private static IEnumerable<(SceneNode Node, Rect Place)> AllRead(SceneNode note)
    {
        var corners = new Vector3[4];
        foreach (var graphic in Living.Where(static canvas => canvas is { IsTopmost: true, InWorld: false })
            .SelectMany(static canvas => canvas.SceneNode.GetAllBelow<Graphic>()))
        {
            if (graphic is not (Label { Text: not "" } or Slider) || graphic.SceneNode.IsBelow(note))
                continue;
            graphic.SceneNode.Rectangle!.GetWorldCorners(corners);
            yield return (graphic.SceneNode, Rectangles.Between(corners[0].AsVector2(), corners[2].AsVector2()));
        }
    }

    /// <summary>It has scrolled away, or something lies over it.</summary>
    private static bool IsHidden(SceneNode node) =>
        !IsOpen(node.Parent, CenterOf(node))
        || (DrawList.FindAt(PixelOf(node)).Item1 is { } touched && OrderOf(touched.SceneNode) > OrderOf(node));

    private static int OrderOf(SceneNode node)
    {
        var canvas = node.GetAbove<Canvas>()!;
        while (!canvas.StandsAlone)
            canvas = canvas.SceneNode.Parent!.GetAbove<Canvas>()!;
        return canvas.Order;
    }
}
