namespace Skirmish.Foundation;

// Collisions with arcs and sectors.
public static partial class CollisionTester
{
    private static bool TestCollisionCircleArc(ShapeCircle c1, ShapeArc c2, ref CollisionOutput output)
    {
        var fromArc = c1.Pos - c2.Pos;
        var distance = fromArc.Magnitude();
        var halfWidth = c2.HalfExt + c1.Radius;
        if (distance > c2.Radius + halfWidth || distance < c2.Radius - halfWidth)
            return false;

        var cos = distance == 0 ? 0 : FixedMath.FixDiv(fromArc.Dot(c2.Rot), distance);
        if (cos < c2.CosHalfRad)
            return false;

        // Pushes outward even from the inner side of the arc.
        var edge = distance > c2.Radius ? c2.Radius + c2.HalfExt : c2.Radius - c2.HalfExt;
        output.CollisionPos = c2.Pos + fromArc.GetNormalizeTo(edge);
        output.CollisionOffset = fromArc.GetNormalizeTo(c2.Radius - distance + halfWidth);
        return true;
    }

    /// <summary>
    /// Only tests the rectangle's center and corners. The shapes overlap if one of these points is in the arc, or if there are
    /// points on both sides of it. The contact point is relative to the arc's center.
    /// </summary>
    private static bool TestCollisionRectArc(ShapeRect c1, ShapeArc c2, ref CollisionOutput output)
    {
        var center = c1.Pos - c2.Pos;
        var (sideX, sideY) = (c1.AxisX.FixMul(c1.HalfSize.x), c1.AxisY.FixMul(c1.HalfSize.y));

        // Distance from the arc's center line to the nearest point outside and inside of it.
        var (outer, inner) = (long.MaxValue, -long.MaxValue);
        var nearest = center;

        var gap = GetGapToCenterLine(center, out var cos);
        if (cos >= c2.CosHalfRad)
        {
            if (gap > 0)
                outer = gap;
            else
                inner = gap;
        }

        ReadOnlySpan<Vector2d> corners =
            [center + sideX + sideY, center + sideX - sideY, center - sideX + sideY, center - sideX - sideY];
        foreach (var corner in corners)
        {
            gap = GetGapToCenterLine(corner, out cos);
            if (cos <= c2.CosHalfRad)
                continue;

            if (gap > 0 && gap < outer)
            {
                if (gap + inner < 0)
                    nearest = corner;
                outer = gap;
            }
            else if (gap <= 0 && gap > inner)
            {
                if (gap + outer > 0)
                    nearest = corner;
                inner = gap;
            }
        }

        var onBothSides = outer != long.MaxValue && inner != -long.MaxValue;
        if (!onBothSides && outer > c2.HalfExt && inner < -c2.HalfExt)
            return false;

        output.CollisionPos = nearest;
        output.CollisionOffset = center.GetNormalizeTo(-c1.BoundRaidus);
        return true;

        long GetGapToCenterLine(Vector2d point, out long cos)
        {
            var distance = point.Magnitude();
            cos = distance > FixedMath.Epsilon ? FixedMath.FixDiv(point.Dot(c2.Rot), distance) : FixedMath.One;
            return distance - c2.Radius;
        }
    }

    /// <summary>Sectors only detect: they never push.</summary>
    private static bool TestCollisionCircleSector(ShapeCircle c1, ShapeSector c2, ref CollisionOutput output)
    {
        output.CollisionOffset = Vector2d.Zero;
        if (c1.Pos.Distance(c2.Pos) > c2.Radius + c1.Radius)
            return false;

        if (MathUtility.EvaluatePointToLine(c1.Pos, c2.Pos, c2.P1) <= 0
            && MathUtility.EvaluatePointToLine(c1.Pos, c2.P2, c2.Pos) <= 0)
            output.CollisionPos = (c1.Pos + c2.Pos) / 2;
        else if (MathUtility.IsCircleIntersectLineSeg(c1.Pos, c1.Radius, c2.Pos, c2.P1))
            output.CollisionPos = (c1.Pos + c2.Pos + c2.P1) / 3;
        else if (MathUtility.IsCircleIntersectLineSeg(c1.Pos, c1.Radius, c2.Pos, c2.P2))
            output.CollisionPos = (c1.Pos + c2.Pos + c2.P2) / 3;
        else
            return false;

        return true;
    }
}
