namespace Skirmish.Foundation;

public abstract partial class CollisionShape
{
    /// <summary>
    /// Returns the point where a line enters the shape, or leaves it if <paramref name="min"/> is false. If the line misses the
    /// shape, returns the closest point on the line.
    /// </summary>
    public virtual Vector2d GetRayCastPos(Vector2d pos, Vector2d dir, bool min)
    {
        var start = pos - Pos;
        var square = dir.SqrMagnitude();
        var projection = FixedMath.FixMul(dir.x, start.x) + FixedMath.FixMul(dir.y, start.y);
        var outside = start.SqrMagnitude() - FixedMath.FixSquare(BoundRaidus);
        var halfChord = FixedMath.FixSqrt(FixedMath.FixSquare(projection) - FixedMath.FixMul(square, outside));

        return pos + dir.FixMul(FixedMath.FixDiv(min ? -projection - halfChord : halfChord - projection, square));
    }

    /// <summary>Only correct for angles of up to 180 degrees.</summary>
    public static bool IsPointInSector(Vector2d point, Vector2d pos, long radius, Vector2d dirFrom, Vector2d dirTo)
    {
        var fromApex = point - pos;
        return fromApex.SqrMagnitude() <= FixedMath.FixSquare(radius)
            && fromApex.Cross(dirFrom) <= 0 && fromApex.Cross(dirTo) >= 0;
    }

    /// <summary>
    /// Returns true if the point is between the two straight edges of a sector, which are given by their end points.
    /// </summary>
    protected static bool IsBetweenEdges(Vector2d point, Vector2d apex, Vector2d from, Vector2d to) =>
        MathUtility.EvaluatePointToLine(point, apex, from) <= 0 && MathUtility.EvaluatePointToLine(point, to, apex) <= 0;

    /// <summary>
    /// Returns the section of a ray inside a circle. Returns false if the ray only touches the circle, or ends before it.
    /// </summary>
    protected static bool IntersectCircle(in RayCastInput ray, Vector2d center, long radius, out long enter, out long leave)
    {
        var start = ray.StartPos - center;
        var projection = start.Dot(ray.Direction);
        var square = FixedMath.FixSquare(projection) - start.SqrMagnitude() + FixedMath.FixSquare(radius);

        var halfChord = FixedMath.FixSqrt(square);
        enter = Math.Max(0, -projection - halfChord);
        leave = Math.Min(ray.MaxDistance, halfChord - projection);
        return square > 0 && enter <= leave;
    }

    /// <summary>The angle from a center direction to a point on the ray, in the range -π to π.</summary>
    protected long AngleFrom(long centerAngle, in RayCastInput ray, long distance)
    {
        var point = ray.StartPos + ray.Direction.FixMul(distance);
        return FixedMath.Repeat((point - Pos).ToAngle() - centerAngle, FixedMath.TwoPi, -FixedMath.Pi);
    }
}
