namespace Skirmish.Engine;

/// <summary>Shows the visible part of a <see cref="ScrollView"/>'s content.</summary>
internal sealed class ScrollBar : Graphic
{
    private const float Thickness = 4;
    private const float Margin = 3;
    private const float MinLength = 24;

    [Stored] private ScrollView _view = null!;

    public static ScrollBar Make(ScrollView view)
    {
        var node = new SceneNode("Bar", view.SceneNode);
        RectPlacement.Parse("fill").Apply(node.Add<Rectangle>());
        var bar = node.Add<ScrollBar>();
        (bar._view, bar.Touch, bar.Color) = (view, false, Theme.Plain with { a = 0.6f });
        return bar;
    }

    protected override void Draw(in Brush brush, in Rect box)
    {
        var (range, position) = (_view.Range, _view.Share);
        var length = Vector2.Max(box.Size * box.Size / (box.Size + range), new(MinLength)) - new Vector2(2 * Margin);
        var start = box.Min + new Vector2(Margin) + position * (box.Size - length - new Vector2(2 * Margin));
        if (range.Y > 0)
            brush.Sliced(Shapes.Capsule, new(box.x + box.width - Margin - Thickness, start.Y, Thickness, length.Y));
        if (range.X > 0)
            brush.Sliced(Shapes.Capsule, new(start.X, box.y + Margin, length.X, Thickness));
    }
}
