namespace Skirmish.Foundation;

public abstract partial class CollisionShape
{
    /// <summary>
    /// Where the line through a point enters the shape, or leaves it with <paramref name="min"/> off. A line that misses
    /// gets a point all the same, the one closest to the shape.
    /// </summary>
    public virtual Vector2d GetRayCastPos(Vector2d pos, Vector2d dir, bool min)
    {
        var start = pos - Pos;
        var square = dir.SqrMagnitude();
        var along = FixedMath.FixMul(dir.x, start.x) + FixedMath.FixMul(dir.y, start.y);
        var outside = start.SqrMagnitude() - FixedMath.FixSquare(BoundRaidus);
        var half = FixedMath.FixSqrt(FixedMath.FixSquare(along) - FixedMath.FixMul(square, outside));

        return pos + dir.FixMul(FixedMath.FixDiv(min ? -along - half : half - along, square));
    }

    /// <summary>True only for sectors of up to half a turn: beyond that, the edges cut each other's side off.</summary>
    public static bool IsPointInSector(Vector2d point, Vector2d pos, long radius, Vector2d dirFrom, Vector2d dirTo)
    {
        var fromApex = point - pos;
        return fromApex.SqrMagnitude() <= FixedMath.FixSquare(radius)
            && fromApex.Cross(dirFrom) <= 0 && fromApex.Cross(dirTo) >= 0;
    }

    /// <summary>Whether a point lies on the inner side of both edges of a sector, given by their far ends.</summary>
    protected static bool IsBetweenEdges(Vector2d point, Vector2d apex, Vector2d from, Vector2d to) =>
        MathUtility.EvaluatePointToLine(point, apex, from) <= 0 && MathUtility.EvaluatePointToLine(point, to, apex) <= 0;

    /// <summary>The stretch of a ray that lies in a circle; false where it only touches, or ends before.</summary>
    protected static bool CutCircle(in RayCastInput ray, Vector2d center, long radius, out long enter, out long leave)
    {
        var start = ray.StartPos - center;
        var along = start.Dot(ray.Direction);
        var square = FixedMath.FixSquare(along) - start.SqrMagnitude() + FixedMath.FixSquare(radius);

        var half = FixedMath.FixSqrt(square);
        enter = Math.Max(0, -along - half);
        leave = Math.Min(ray.MaxDistance, half - along);
        return square > 0 && enter <= leave;
    }

    /// <summary>The angle between a middle direction and a point on a ray, both seen from the centre: from -π to π.</summary>
    protected long AngleFrom(long middle, in RayCastInput ray, long distance)
    {
        var point = ray.StartPos + ray.Direction.FixMul(distance);
        return FixedMath.Repeat((point - Pos).ToAngle() - middle, FixedMath.TwoPi, -FixedMath.Pi);
    }
}
