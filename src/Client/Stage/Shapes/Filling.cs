namespace Skirmish.Client;

/// <summary>
/// Calculates the outline of a partially filled square. The square is centered on the origin and has edges of one unit, so texture
/// coordinates are offset by 0.5.
/// </summary>
public static class Filling
{
    /// <summary>The center, both ends of the arc, and all four corners.</summary>
    public const int MaxPoints = 7;

    private static readonly Vector2[] Corners = [new(0.5f, 0.5f), new(-0.5f, 0.5f), new(-0.5f, -0.5f), new(0.5f, -0.5f)];
    private static readonly int[] Square = [0, 2, 1, 3, 2, 0];
    private static readonly int[][] Fans = [.. Enumerable.Range(0, MaxPoints - 1).Select(Fan)];

    /// <summary>
    /// Writes the points of the outline and returns the triangle indices. The returned arrays are shared and must not be changed.
    /// </summary>
    /// <param name="start">The start of a radial fill in degrees, counterclockwise from the right.</param>
    public static int[] Outline(Span<Vector2> points, FillDirection direction, float amount, bool invert, float start = 0)
    {
        if (amount <= 0.001f)
            return [];
        if (amount < 1 && direction >= FillDirection.Radial90)
            return FillRadial360(points, amount, invert, start);

        Corners.CopyTo(points);
        if (amount >= 1)
            return Square;

        if (direction == FillDirection.Horizontal)
            FillHorizontal(points, amount, invert);
        else
            FillVertical(points, amount, invert);
        return Square;
    }

    private static void FillHorizontal(Span<Vector2> points, float amount, bool invert)
    {
        if (invert)
            points[1].X = points[2].X = 0.5f - amount;
        else
            points[0].X = points[3].X = amount - 0.5f;
    }

    private static void FillVertical(Span<Vector2> points, float amount, bool invert)
    {
        if (invert)
            points[2].Y = points[3].Y = 0.5f - amount;
        else
            points[0].Y = points[1].Y = amount - 0.5f;
    }

    private static int[] FillRadial360(Span<Vector2> points, float amount, bool invert, float start)
    {
        var from = invert ? start + 360 * (1 - amount) : start;
        var to = from + 360 * amount;
        var (firstCorner, lastCorner) = ((int)((from + 45) / 90), (int)((to + 45) / 90));

        points[0] = Vector2.Zero;
        points[1] = OnEdge(from);
        var count = 2;
        for (var corner = firstCorner; corner < lastCorner; corner++)
            points[count++] = Corners[corner % 4];
        points[count++] = OnEdge(to);
        return Fans[count - 2];
    }

    private static Vector2 OnEdge(float degrees)
    {
        var (y, x) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new Vector2(x, y) / (2 * Math.Max(Math.Abs(x), Math.Abs(y)));
    }

    private static int[] Fan(int triangles) =>
        [.. Enumerable.Range(0, triangles).SelectMany(i => (int[])[0, i + 2, i + 1])];
}
