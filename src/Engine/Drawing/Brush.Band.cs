namespace Skirmish.Engine;

/// <summary>How a line or a trail looks along its way.</summary>
internal readonly record struct Band(
    float Width, AnimationCurve? Widths, Color Color, Gradient? Colors, bool Loop, bool Backward = false)
{
    public float WidthAt(float share) => Width * (Widths is null ? 1 : Widths.Evaluate(share));

    public Color ColorAt(float share) => Colors is null ? Color : Color * Colors.Evaluate(share);
}

public readonly ref partial struct Brush
{
    internal void Band(ReadOnlySpan<Vector2> points, in Band band, in Look look)
    {
        if (points.Length < 2)
            return;
        var spot = (look.Texture ? look.Texture : Shapes.Box.Texture).At(1);
        var pieces = band.Loop ? points.Length : points.Length - 1;
        var corners = _batch.Add(spot.Sheet, pieces);
        for (var i = 0; i <= pieces; i++)
        {
            var share = (float)i / pieces;
            var along = band.Backward ? 1 - share : share;
            var (left, right) = Sides(points, i, band.WidthAt(along) / 2, band.Loop);
            var paint = look.Paint(band.ColorAt(along));
            var upper = new Vertex(Vector2.Transform(left, _place), spot.At(new(share, 1)), paint);
            var lower = new Vertex(Vector2.Transform(right, _place), spot.At(new(share, 0)), paint);
            if (i > 0)
                (corners[4 * i - 2], corners[4 * i - 1]) = (upper, lower);
            if (i < pieces)
                (corners[4 * i + 1], corners[4 * i]) = (upper, lower);
        }
    }

    // Where the band bends, its edges stand out so that it keeps its width; not far, at sharp bends.
    private static (Vector2 Left, Vector2 Right) Sides(ReadOnlySpan<Vector2> points, int i, float half, bool loop)
    {
        var (here, last) = (points[i % points.Length], points.Length - 1);
        var before = i > 0 ? points[i - 1] : loop ? points[last] : here;
        var behind = i < last ? points[i + 1] : loop ? points[(i + 1) % points.Length] : here;
        var (to, from) = (Unit(here - before), Unit(behind - here));
        var way = Unit(to + from);
        var across = new Vector2(-way.Y, way.X) * half / Math.Max(Vector2.Dot(way, to == default ? from : to), 0.5f);
        return (here + across, here - across);
    }

    private static Vector2 Unit(Vector2 v) => v.LengthSquared() > 1e-12f ? Vector2.Normalize(v) : default;
}
