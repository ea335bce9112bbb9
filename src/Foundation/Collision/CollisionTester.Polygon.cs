namespace Skirmish.Foundation;

// Collisions with polygons, tested with the separating axis theorem: shapes do not overlap if the normal of an edge separates them.
// Otherwise, the axis with the smallest overlap determines the push.
public static partial class CollisionTester
{
    private static bool TestCollisionCirclePolygon(ShapeCircle c1, ShapePolygon c2, ref CollisionOutput output)
    {
        var fromPolygon = c1.Pos - c2.Pos;
        var radius = c1.Radius;
        var best = long.MaxValue;
        output = default;

        foreach (ref readonly var edge in c2.Edges.AsSpan())
        {
            var middle = edge.Normal.Dot(fromPolygon);

            var past = edge.ProjMax - (middle - radius);
            if (past <= 0)
                return false;

            if (past < best)
            {
                best = past;
                output.CollisionOffset = edge.Normal.FixMul(past);
                output.CollisionPos = c1.Pos + edge.Normal.GetNormalizeTo(past / 2 - radius);
            }

            var before = middle + radius - edge.ProjMin;
            if (before <= 0)
                return false;

            if (before < best)
            {
                best = before;
                output.CollisionOffset = edge.Normal.FixMul(-before);
                output.CollisionPos = c1.Pos + edge.Normal.GetNormalizeTo(radius - before / 2);
            }
        }

        return true;
    }

    /// <summary>Not used by the collision manager, where polygons do not collide with each other.</summary>
    public static bool TestCollisionPolygonPolygon(ShapePolygon c1, ShapePolygon c2, ref CollisionOutput output)
    {
        var best = long.MaxValue;
        output = default;
        if (SeparatesByEdge(c1, c2, ref best, ref output))
            return false;

        // The second call returns the offset from the second polygon's view.
        output.CollisionOffset = -output.CollisionOffset;
        if (SeparatesByEdge(c2, c1, ref best, ref output))
            return false;

        output.CollisionOffset = -output.CollisionOffset;
        return true;
    }

    private static bool SeparatesByEdge(ShapePolygon polygon, ShapePolygon other, ref long best, ref CollisionOutput output)
    {
        var toOther = other.Pos - polygon.Pos;
        foreach (ref readonly var edge in polygon.Edges.AsSpan())
        {
            // Projections of both polygons onto the normal, relative to the other polygon.
            var distance = toOther.Dot(edge.Normal);
            var (min, max) = (edge.ProjMin - distance, edge.ProjMax - distance);
            var (otherMin, otherMax) = ShapePolygonDefine.Project(other.Points, edge.Normal);

            var (past, before) = (max - otherMin, otherMax - min);
            if (past <= 0 || before <= 0)
                return true;

            if (Math.Min(past, before) >= best)
                continue;

            best = Math.Min(past, before);
            var forward = past >= before;
            output.CollisionOffset = edge.Normal.FixMul(forward ? before : -past);
            output.CollisionPos = other.Pos + edge.Normal.FixMul(forward ? otherMax - before / 2 : otherMin + past / 2);
        }

        return false;
    }
}
