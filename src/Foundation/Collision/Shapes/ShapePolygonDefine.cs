namespace Skirmish.Foundation;

/// <summary>The outward normal of a polygon's edge, and the projection of the whole polygon onto it.</summary>
public struct PolygonEdgeInfo
{
    public Vector2d Normal;
    public long ProjMin;
    public long ProjMax;
}

/// <summary>A convex polygon. All its shapes share this object, so it must not change while it is in use.</summary>
public sealed class ShapePolygonDefine : RoundShapeDefine
{
    /// <summary>Vertices in counterclockwise order, relative to the center.</summary>
    public Vector2d[] Points = [];

    /// <summary>Derived from the points on first use. Empty and -1 before.</summary>
    [NotStored] public PolygonEdgeInfo[] Edges = [];
    [NotStored] public long Radius = -1;

    public override long ShapeRadius
    {
        get
        {
            CalcEdgeRadiusIfNeeded();
            return Radius;
        }
    }

    public void CalcEdgeRadiusIfNeeded()
    {
        if (Radius < 0)
            CalcEdgeRadius();
    }

    public void CalcEdgeRadius()
    {
        Radius = 0;
        Edges = new PolygonEdgeInfo[Points.Length];
        for (var i = 0; i < Points.Length; i++)
        {
            Radius = Math.Max(Radius, Points[i].Magnitude());

            var edge = Points[(i + 1) % Points.Length] - Points[i];
            var normal = edge.rotatedRight.Normalized;
            var (min, max) = Project(Points, normal);
            Edges[i] = new() { Normal = normal, ProjMin = min, ProjMax = max };
        }
    }

    /// <summary>Projects points onto an axis.</summary>
    internal static (long Min, long Max) Project(Vector2d[] points, Vector2d axis)
    {
        var (min, max) = (long.MaxValue, long.MinValue);
        foreach (var point in points)
        {
            var projection = point.Dot(axis);
            min = Math.Min(min, projection);
            max = Math.Max(max, projection);
        }

        return (min, max);
    }
}
