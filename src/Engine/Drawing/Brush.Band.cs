namespace Skirmish.Engine;

/// <summary>The appearance of a line or a trail along its length.</summary>
internal readonly record struct Band(
    float Width, AnimationCurve? Widths, Color Color, Gradient? Colors, bool Loop, bool Backward = false)
{
    public float WidthAt(float share) => Width * (Widths is null ? 1 : Widths.Evaluate(share));

    public Color ColorAt(float share) => Colors is null ? Color : Color * Colors.Evaluate(share);
}

public readonly ref partial struct Brush
{
    internal void Band(ReadOnlySpan<Vector2> points, in Band band, in ResolvedMaterial material)
    {
        if (points.Length < 2)
            return;
        var area = (material.Texture ? material.Texture : Shapes.Box.Texture).At(1);
        var pieces = band.Loop ? points.Length : points.Length - 1;
        Span<Vertex> before = stackalloc Vertex[4];
        Span<Vertex> here = stackalloc Vertex[4];
        for (var i = 0; i <= pieces; i++)
        {
            var share = (float)i / pieces;
            var along = band.Backward ? 1 - share : share;
            Across(here, points, i, band, along, material.Paint(band.ColorAt(along)));
            for (var corner = 0; corner < 4; corner++)
                here[corner].TexturePoint = area.At(new(share, here[corner].TexturePoint.Y));
            if (i > 0)
                Piece(_batch.Add(area.Texture, 3), before, here);
            here.CopyTo(before);
        }
    }

    /// <summary>
    /// Computes four points across the band. It is opaque between the inner two, and fades out over half a pixel on each side.
    /// </summary>
    private void Across(Span<Vertex> corners, ReadOnlySpan<Vector2> points, int i, in Band band, float along, Paint paint)
    {
        var (here, across) = (points[i % points.Length], Across(points, i, band.Loop));
        var half = band.WidthAt(along) / 2;
        var soft = 0.5f / Math.Max(Scale.Y, 1e-6f);
        Span<float> reach = [half + soft, Math.Max(half - soft, 0), -Math.Max(half - soft, 0), -half - soft];
        for (var corner = 0; corner < 4; corner++)
        {
            var position = Vector2.Transform(here + across * reach[corner], _transform);
            corners[corner] = new(position, new(0, corner < 2 ? 1 : 0), corner is 0 or 3 ? default : paint);
        }
    }

    private static void Piece(Span<Vertex> quads, ReadOnlySpan<Vertex> from, ReadOnlySpan<Vertex> to)
    {
        for (var strip = 0; strip < 3; strip++)
        {
            quads[4 * strip + 3] = to[strip + 1];
            quads[4 * strip + 2] = to[strip];
            quads[4 * strip + 1] = from[strip];
            quads[4 * strip] = from[strip + 1];
        }
    }

    // Miter joint: extends the edges at bends, so that the width stays constant. Limited for sharp bends.
    private static Vector2 Across(ReadOnlySpan<Vector2> points, int i, bool loop)
    {
        var (here, last) = (points[i % points.Length], points.Length - 1);
        var before = i > 0 ? points[i - 1] : loop ? points[last] : here;
        var behind = i < last ? points[i + 1] : loop ? points[(i + 1) % points.Length] : here;
        var (to, from) = (Unit(here - before), Unit(behind - here));
        var way = Unit(to + from);
        return new Vector2(-way.Y, way.X) / Math.Max(Vector2.Dot(way, to == default ? from : to), 0.5f);
    }

    private static Vector2 Unit(Vector2 v) => v.LengthSquared() > 1e-12f ? Vector2.Normalize(v) : default;
}
