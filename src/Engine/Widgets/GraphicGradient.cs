namespace Skirmish.Engine;

/// <summary>Colors a graphic with a gradient instead of its own color.</summary>
[Element("Gradient")]
public sealed class GraphicGradient : Component
{
    /// <summary>If true, the colors are multiplied with the alpha value of the graphic.</summary>
    public bool MulAlpha;
    public bool Horizontal;

    /// <summary>If false, the upper half has the first color, and the lower half the second. Only for vertical gradients.</summary>
    public bool Smooth = true;

    /// <summary>The color at the top or on the right.</summary>
    public Color Color1 = Color.White;

    /// <summary>The color at the bottom or on the left.</summary>
    public Color Color2 = Color.Black;

    internal void Paint(in Quads quads, in ResolvedMaterial material, Color tint, float alpha)
    {
        if (quads.Count == 0)
            return;
        tint.a *= MulAlpha ? alpha : 1;
        var (from, to) = ExtentOf(quads);
        if (!Smooth && !Horizontal)
        {
            PaintHalves(quads, (from + to) / 2, material.Paint(Color1 * tint), material.Paint(Color2 * tint));
            return;
        }
        for (var quad = 0; quad < quads.Count; quad++)
        {
            for (var corner = 0; corner < 4; corner++)
            {
                var progress = (CoordinateOf(quads[quad, corner]) - from) / Math.Max(to - from, 1e-6f);
                quads.Paint(quad, corner, material.Paint(Color.Lerp(Color2, Color1, progress) * tint));
            }
        }
    }

    /// <summary>Letters that cross the center of the text are split there.</summary>
    private static void PaintHalves(in Quads quads, float center, Paint upper, Paint lower)
    {
        var count = quads.Count;
        for (var quad = 0; quad < count; quad++)
        {
            var (low, high) = (quads[quad, 0].Y, quads[quad, 1].Y);
            quads.Paint(quad, low >= center ? upper : lower);
            if (low >= center || high < center)
                continue;
            quads.Split(quad);
            quads.Paint(quads.Count - 1, upper);
        }
    }

    private float CoordinateOf(Vector2 position) => Horizontal ? position.X : position.Y;

    private (float From, float To) ExtentOf(in Quads quads)
    {
        var (from, to) = (float.MaxValue, float.MinValue);
        for (var quad = 0; quad < quads.Count; quad++)
        {
            for (var corner = 0; corner < 4; corner++)
            {
                var coordinate = CoordinateOf(quads[quad, corner]);
                (from, to) = (Math.Min(from, coordinate), Math.Max(to, coordinate));
            }
        }
        return (from, to);
    }
}
