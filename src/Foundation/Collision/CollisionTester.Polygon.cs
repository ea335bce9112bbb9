namespace Skirmish.Foundation;

// Collisions with polygons, tested with the separating axis theorem: shapes do not overlap if the normal of an edge separates them.
// Otherwise, the axis with the smallest overlap determines the push.
public static partial class CollisionTester
{
    private static bool TestCollisionCirclePolygon(ShapeCircle c1, ShapePolygon c2, ref CollisionOutput output)
    {
        var fromPolygon = c1.Pos - c2.Pos;
        var radius = c1.Radius;
        var minOverlap = long.MaxValue;
        output = default;

        foreach (ref readonly var edge in c2.Edges.AsSpan())
        {
            var projection = edge.Normal.Dot(fromPolygon);

            var overlapAtMax = edge.ProjMax - (projection - radius);
            if (overlapAtMax <= 0)
                return false;

            if (overlapAtMax < minOverlap)
            {
                minOverlap = overlapAtMax;
                output.CollisionOffset = edge.Normal.FixMul(overlapAtMax);
                output.CollisionPos = c1.Pos + edge.Normal.GetNormalizeTo(overlapAtMax / 2 - radius);
            }

            var overlapAtMin = projection + radius - edge.ProjMin;
            if (overlapAtMin <= 0)
                return false;

            if (overlapAtMin < minOverlap)
            {
                minOverlap = overlapAtMin;
                output.CollisionOffset = edge.Normal.FixMul(-overlapAtMin);
                output.CollisionPos = c1.Pos + edge.Normal.GetNormalizeTo(radius - overlapAtMin / 2);
            }
        }

        return true;
    }

    /// <summary>Not used by the collision manager, where polygons do not collide with each other.</summary>
    public static bool TestCollisionPolygonPolygon(ShapePolygon c1, ShapePolygon c2, ref CollisionOutput output)
    {
        var minOverlap = long.MaxValue;
        output = default;
        if (SeparatesByEdge(c1, c2, ref minOverlap, ref output))
            return false;

        // The second call returns the offset from the second polygon's view.
        output.CollisionOffset = -output.CollisionOffset;
        if (SeparatesByEdge(c2, c1, ref minOverlap, ref output))
            return false;

        output.CollisionOffset = -output.CollisionOffset;
        return true;
    }

    private static bool SeparatesByEdge(ShapePolygon polygon, ShapePolygon other, ref long minOverlap, ref CollisionOutput output)
    {
        var toOther = other.Pos - polygon.Pos;
        foreach (ref readonly var edge in polygon.Edges.AsSpan())
        {
            // Projections of both polygons onto the normal, relative to the other polygon.
            var distance = toOther.Dot(edge.Normal);
            var (min, max) = (edge.ProjMin - distance, edge.ProjMax - distance);
            var (otherMin, otherMax) = ShapePolygonDefine.Project(other.Points, edge.Normal);

            var (overlapAtMax, overlapAtMin) = (max - otherMin, otherMax - min);
            if (overlapAtMax <= 0 || overlapAtMin <= 0)
                return true;

            if (Math.Min(overlapAtMax, overlapAtMin) >= minOverlap)
                continue;

            minOverlap = Math.Min(overlapAtMax, overlapAtMin);
            var forward = overlapAtMax >= overlapAtMin;
            output.CollisionOffset = edge.Normal.FixMul(forward ? overlapAtMin : -overlapAtMax);
            output.CollisionPos = other.Pos + edge.Normal.FixMul(forward ? otherMax - overlapAtMin / 2 : otherMin + overlapAtMax / 2);
        }

        return false;
    }
}
