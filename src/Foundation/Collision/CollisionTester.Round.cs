namespace Skirmish.Foundation;

// Circles, points and rings, which push each other along the line between their centres.
public static partial class CollisionTester
{
    public static bool TestCollisionCircle(Vector2d pos, long radius, ShapeCircle c2, ref CollisionOutput output) =>
        PushApart(c2.Pos - pos, c2.Radius + radius, ref output);

    public static bool TestCollisionAnnulus(Vector2d pos, long radius, ShapeAnnulus c2, ref CollisionOutput output) =>
        TouchRing(c2.Pos - pos, radius, c2, ref output) != RingSide.None;

    private static bool TestCollisionCircleCircle(ShapeCircle c1, ShapeCircle c2, ref CollisionOutput output)
    {
        // Only the first circle's flag counts, and with it the pair never touches.
        var reach = c1.OnlyTestCenter ? 0 : c1.Radius + c2.Radius;
        if (!PushApart(c2.Pos - c1.Pos, reach, ref output))
            return false;

        output.CollisionPos = Between(c1, c2);
        return true;
    }

    private static bool TestCollisionCirclePoint(ShapeCircle c1, ShapePoint c2, ref CollisionOutput output)
    {
        var reach = c2.OnlyTestCenter ? 0 : c1.Radius;
        if (!PushApart(c2.Pos - c1.Pos, reach, ref output))
            return false;

        if (c1.Pos != c2.Pos)
            output.CollisionPos = c2.Pos;
        return true;
    }

    private static bool TestCollisionCircleAnnulus(ShapeCircle c1, ShapeAnnulus c2, ref CollisionOutput output)
    {
        var side = TouchRing(c2.Pos - c1.Pos, c1.Radius, c2, ref output);
        if (side == RingSide.None)
            return false;

        // From inside the hole, the point on the ring's outer edge counts, not the one that is touched.
        output.CollisionPos = side == RingSide.Hole
            ? c2.Pos - output.CollisionOffset.Normalized.FixMul(c2.OutterRadius)
            : Between(c1, c2);
        return true;
    }

    private static bool TestCollisionAnnulusAnnulus(ShapeAnnulus c1, ShapeAnnulus c2, ref CollisionOutput output)
    {
        // The ring that may hold the other one in its hole.
        var (ring, radius) = c1.InnerRadius >= c2.OutterRadius ? (c1, c2.OutterRadius) : (c2, c1.OutterRadius);
        if (TouchRing(c2.Pos - c1.Pos, radius, ring, ref output) == RingSide.None)
            return false;

        output.CollisionPos = Between(c1, c2);
        return true;
    }

    private enum RingSide
    {
        None,
        Hole,
        Outside,
    }

    /// <summary>
    /// A disc against a ring: nearer the inner edge it is pushed into the hole, else out of the whole ring.
    /// </summary>
    private static RingSide TouchRing(Vector2d toSecond, long radius, ShapeAnnulus ring, ref CollisionOutput output)
    {
        var sqr = toSecond.SqrMagnitude();
        var reach = ring.OutterRadius + radius;
        if (sqr >= FixedMath.FixSquare(reach))
            return RingSide.None;

        var room = ring.InnerRadius - radius;
        if (room >= 0)
        {
            if (sqr <= FixedMath.FixSquare(room))
                return RingSide.None;

            if (sqr < FixedMath.FixSquare((ring.InnerRadius + ring.OutterRadius) / 2))
            {
                output.CollisionOffset = toSecond.GetNormalizeTo(FixedMath.FixSqrt(sqr) - room);
                return RingSide.Hole;
            }
        }

        output.CollisionOffset = PushAlong(toSecond, sqr, reach);
        return RingSide.Outside;
    }

    /// <summary>Two discs whose centres lie apart by <paramref name="toSecond"/> and whose radii add up to the reach.</summary>
    private static bool PushApart(Vector2d toSecond, long reach, ref CollisionOutput output)
    {
        var sqr = toSecond.SqrMagnitude();
        if (sqr >= FixedMath.FixSquare(reach))
            return false;

        output.CollisionOffset = PushAlong(toSecond, sqr, reach);
        return true;
    }

    private static Vector2d PushAlong(Vector2d toSecond, long sqr, long reach) => toSecond.IsZero()
        ? DefaultCollisionDir.FixMul(reach)
        : toSecond.GetNormalizeTo(FixedMath.FixSqrt(sqr) - reach);

    /// <summary>The point that divides the line of centres in the ratio of the extents.</summary>
    private static Vector2d Between(CollisionShape c1, CollisionShape c2)
    {
        var extent = c1.BoundRaidus;
        return c1.Pos.Lerped(c2.Pos, FixedMath.FixDiv(extent, extent + c2.BoundRaidus));
    }
}
