namespace Skirmish.Foundation;

// Collisions between rectangles, and between rectangles and round shapes.
public static partial class CollisionTester
{
    public static bool TestCollisionRect(Vector2d pos, long radius, ShapeRect c1, ref CollisionOutput output)
    {
        if (!TestDisc(c1, pos, radius, ref output, out _))
            return false;

        output.CollisionOffset = -output.CollisionOffset;
        return true;
    }

    private static bool TestCollisionRectPoint(ShapeRect c1, ShapePoint c2, ref CollisionOutput output)
    {
        output.CollisionPos = c2.Pos;
        return TestDisc(c1, c2.Pos, 0, ref output, out _);
    }

    private static bool TestCollisionRectCircle(ShapeRect c1, ShapeCircle c2, ref CollisionOutput output)
    {
        var radius = c1.OnlyTestCenter ? 0 : c2.Radius;
        if (!TestDisc(c1, c2.Pos, radius, ref output, out var localPoint))
            return false;

        output.CollisionPos = localPoint.BeyondCorner
            ? c1.Pos + c1.AxisX.FixMul(FixedMath.SignBy(c1.HalfSize.x, localPoint.X))
                     + c1.AxisY.FixMul(FixedMath.SignBy(c1.HalfSize.y, localPoint.Y))
            : c2.Pos + output.CollisionOffset.Normalized.FixMul(radius);
        return true;
    }

    private static bool TestCollisionRectAnnulus(ShapeRect c1, ShapeAnnulus c2, ref CollisionOutput output)
    {
        if (!IsInRange(c1, c2.Pos, c2.OutterRadius, out var localPoint))
            return false;

        output.CollisionPos = GetContactPoint(c1, c2);

        var holeRadius = c2.InnerRadius - c1.BoundRaidus;
        if (holeRadius >= 0)
        {
            var toSecond = c2.Pos - c1.Pos;
            var sqr = toSecond.SqrMagnitude();
            if (sqr <= FixedMath.FixSquare(holeRadius))
                return false;

            // Exactly between the ring's edges, a rectangle is pushed inward, but a circle outward.
            if (sqr <= FixedMath.FixSquare((c2.InnerRadius + c2.OutterRadius) / 2))
            {
                output.CollisionOffset = toSecond.GetNormalizeTo(FixedMath.FixSqrt(sqr) - holeRadius);
                return true;
            }
        }

        return PushOutOfDisc(c1, localPoint, c2.OutterRadius, ref output);
    }

    /// <summary>A point in the local coordinates of a rectangle, and its distance beyond the edges along each axis.</summary>
    private readonly record struct LocalPoint(long X, long Y, long GapX, long GapY)
    {
        public bool BeyondCorner => GapX > 0 && GapY > 0;
    }

    private static bool TestDisc(
        ShapeRect rect, Vector2d center, long radius, ref CollisionOutput output, out LocalPoint localPoint) =>
        IsInRange(rect, center, radius, out localPoint) && PushOutOfDisc(rect, localPoint, radius, ref output);

    private static bool IsInRange(ShapeRect rect, Vector2d center, long radius, out LocalPoint localPoint)
    {
        localPoint = default;
        var toCenter = center - rect.Pos;
        var x = toCenter.Dot(rect.AxisX);
        var gapX = FixedMath.Abs(x) - rect.HalfSize.x;
        if (gapX >= radius)
            return false;

        var y = toCenter.Dot(rect.AxisY);
        var gapY = FixedMath.Abs(y) - rect.HalfSize.y;
        localPoint = new(x, y, gapX, gapY);
        return gapY < radius;
    }

    /// <summary>Pushes the rectangle along the axis with the larger distance to the disc's center.</summary>
    private static bool PushOutOfDisc(ShapeRect rect, in LocalPoint localPoint, long radius, ref CollisionOutput output)
    {
        var alongY = localPoint.GapX < localPoint.GapY;
        var extent = radius;
        if (localPoint.BeyondCorner)
        {
            var (sqrX, sqrY, sqrRadius) =
                (FixedMath.FixSquare(localPoint.GapX), FixedMath.FixSquare(localPoint.GapY), FixedMath.FixSquare(radius));
            if (sqrX + sqrY >= sqrRadius)
                return false;

            extent = FixedMath.FixSqrt(sqrRadius - (alongY ? sqrX : sqrY));
        }

        output.CollisionOffset = alongY
            ? rect.AxisY.FixMul(FixedMath.SignBy(localPoint.GapY - extent, localPoint.Y))
            : rect.AxisX.FixMul(FixedMath.SignBy(localPoint.GapX - extent, localPoint.X));
        return true;
    }

    /// <summary>
    /// Separating axis test with the axes of both rectangles. The axis with the smallest overlap determines the push.
    /// </summary>
    private static bool TestCollisionRectRect(ShapeRect c1, ShapeRect c2, ref CollisionOutput output)
    {
        var toSecond = c2.Pos - c1.Pos;
        var maxGap = long.MinValue;

        var (sideX, sideY) = (c2.AxisX.FixMul(c2.HalfSize.x), c2.AxisY.FixMul(c2.HalfSize.y));
        if (Separates(c1.AxisX, c1.HalfSize.x + HalfProjection(c1.AxisX), c2.Pos, ref output)
            || Separates(c1.AxisY, c1.HalfSize.y + HalfProjection(c1.AxisY), c2.Pos, ref output))
            return false;

        // The projection on the last axis is rounded differently from the first three. Other clients compute the same.
        (sideX, sideY) = (c1.AxisX.FixMul(c1.HalfSize.x), c1.AxisY.FixMul(c1.HalfSize.y));
        return !Separates(c2.AxisX, c2.HalfSize.x + HalfProjection(c2.AxisX), c1.Pos, ref output)
            && !Separates(c2.AxisY, c2.HalfSize.y + c1.GetProjectionRadius(c2.AxisY), c1.Pos, ref output);

        // Half the length of the projection of the rectangle whose sides are set.
        long HalfProjection(Vector2d axis) => FixedMath.Abs(sideX.Dot(axis)) + FixedMath.Abs(sideY.Dot(axis));

        bool Separates(Vector2d axis, long halfExtent, Vector2d center, ref CollisionOutput output)
        {
            var distance = toSecond.Dot(axis);
            var gap = FixedMath.Abs(distance) - halfExtent;
            if (gap >= 0)
                return true;

            if (gap <= maxGap)
                return false;

            // The contact point is always the lowest corner on the axis, regardless of the other rectangle's position.
            maxGap = gap;
            output.CollisionOffset = axis.FixMul(FixedMath.SignBy(gap, distance));
            output.CollisionPos = center
                + (sideX.Dot(axis) > 0 ? -sideX : sideX)
                + (sideY.Dot(axis) > 0 ? -sideY : sideY);
            return false;
        }
    }
}
