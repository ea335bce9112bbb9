namespace Skirmish.Engine;

/// <summary>The appearance of a line or a trail along its length.</summary>
internal readonly record struct Band(
    float Width, AnimationCurve? Widths, Color Color, Gradient? Colors, bool Loop, bool Backward = false)
{
    public float WidthAt(float progress) => Width * (Widths is null ? 1 : Widths.Evaluate(progress));

    public Color ColorAt(float progress) => Colors is null ? Color : Color * Colors.Evaluate(progress);
}

public readonly ref partial struct Brush
{
    internal void Band(ReadOnlySpan<Vector2> points, in Band band, in ResolvedMaterial material)
    {
        if (points.Length < 2)
            return;
        var area = (material.Texture ? material.Texture : Shapes.Box.Texture).At(1);
        var segments = band.Loop ? points.Length : points.Length - 1;
        Span<Vertex> previous = stackalloc Vertex[4];
        Span<Vertex> current = stackalloc Vertex[4];
        for (var i = 0; i <= segments; i++)
        {
            var fraction = (float)i / segments;
            var progress = band.Backward ? 1 - fraction : fraction;
            ComputeCrossSection(current, points, i, band, progress, material.Paint(band.ColorAt(progress)));
            for (var corner = 0; corner < 4; corner++)
                current[corner].TexturePoint = area.At(new(fraction, current[corner].TexturePoint.Y));
            if (i > 0)
                AddSegment(_batch.Add(area.Texture, 3), previous, current);
            current.CopyTo(previous);
        }
    }

    /// <summary>
    /// Computes four points across the band. It is opaque between the inner two, and fades out over half a pixel on each side.
    /// </summary>
    private void ComputeCrossSection(Span<Vertex> corners, ReadOnlySpan<Vector2> points, int i, in Band band, float progress, Paint paint)
    {
        var (point, normal) = (points[i % points.Length], NormalAt(points, i, band.Loop));
        var half = band.WidthAt(progress) / 2;
        var fade = 0.5f / Math.Max(Scale.Y, 1e-6f);
        Span<float> offsets = [half + fade, Math.Max(half - fade, 0), -Math.Max(half - fade, 0), -half - fade];
        for (var corner = 0; corner < 4; corner++)
        {
            var position = Vector2.Transform(point + normal * offsets[corner], _transform);
            corners[corner] = new(position, new(0, corner < 2 ? 1 : 0), corner is 0 or 3 ? default : paint);
        }
    }

    private static void AddSegment(Span<Vertex> quads, ReadOnlySpan<Vertex> from, ReadOnlySpan<Vertex> to)
    {
        for (var strip = 0; strip < 3; strip++)
        {
            quads[4 * strip + 3] = to[strip + 1];
            quads[4 * strip + 2] = to[strip];
            quads[4 * strip + 1] = from[strip];
            quads[4 * strip] = from[strip + 1];
        }
    }

    // The direction across the band at a point. At bends, its length is increased up to twice, so that the width stays constant
    // (miter joint).
    private static Vector2 NormalAt(ReadOnlySpan<Vector2> points, int i, bool loop)
    {
        var (point, last) = (points[i % points.Length], points.Length - 1);
        var previous = i > 0 ? points[i - 1] : loop ? points[last] : point;
        var next = i < last ? points[i + 1] : loop ? points[(i + 1) % points.Length] : point;
        var (incoming, outgoing) = (Unit(point - previous), Unit(next - point));
        var direction = Unit(incoming + outgoing);
        return new Vector2(-direction.Y, direction.X) / Math.Max(Vector2.Dot(direction, incoming == default ? outgoing : incoming), 0.5f);
    }

    private static Vector2 Unit(Vector2 v) => v.LengthSquared() > 1e-12f ? Vector2.Normalize(v) : default;
}
