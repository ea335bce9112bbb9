namespace Skirmish.Foundation;

// Collisions between circles, points and rings. They are pushed along the line between their centers.
public static partial class CollisionTester
{
    public static bool TestCollisionCircle(Vector2d pos, long radius, ShapeCircle c2, ref CollisionOutput output) =>
        PushApart(c2.Pos - pos, c2.Radius + radius, ref output);

    public static bool TestCollisionAnnulus(Vector2d pos, long radius, ShapeAnnulus c2, ref CollisionOutput output) =>
        TestRing(c2.Pos - pos, radius, c2, ref output) != RingSide.None;

    private static bool TestCollisionCircleCircle(ShapeCircle c1, ShapeCircle c2, ref CollisionOutput output)
    {
        // If the flag is set for the first circle, the sum is 0 and the circles never collide. The flag of the second one is ignored.
        var radiusSum = c1.OnlyTestCenter ? 0 : c1.Radius + c2.Radius;
        if (!PushApart(c2.Pos - c1.Pos, radiusSum, ref output))
            return false;

        output.CollisionPos = GetContactPoint(c1, c2);
        return true;
    }

    private static bool TestCollisionCirclePoint(ShapeCircle c1, ShapePoint c2, ref CollisionOutput output)
    {
        var radiusSum = c2.OnlyTestCenter ? 0 : c1.Radius;
        if (!PushApart(c2.Pos - c1.Pos, radiusSum, ref output))
            return false;

        if (c1.Pos != c2.Pos)
            output.CollisionPos = c2.Pos;
        return true;
    }

    private static bool TestCollisionCircleAnnulus(ShapeCircle c1, ShapeAnnulus c2, ref CollisionOutput output)
    {
        var side = TestRing(c2.Pos - c1.Pos, c1.Radius, c2, ref output);
        if (side == RingSide.None)
            return false;

        // A circle in the ring's hole gets a contact point on the outer edge, although it touches the inner one.
        output.CollisionPos = side == RingSide.Hole
            ? c2.Pos - output.CollisionOffset.Normalized.FixMul(c2.OutterRadius)
            : GetContactPoint(c1, c2);
        return true;
    }

    private static bool TestCollisionAnnulusAnnulus(ShapeAnnulus c1, ShapeAnnulus c2, ref CollisionOutput output)
    {
        // The ring that can contain the other one.
        var (ring, radius) = c1.InnerRadius >= c2.OutterRadius ? (c1, c2.OutterRadius) : (c2, c1.OutterRadius);
        if (TestRing(c2.Pos - c1.Pos, radius, ring, ref output) == RingSide.None)
            return false;

        output.CollisionPos = GetContactPoint(c1, c2);
        return true;
    }

    private enum RingSide
    {
        None,
        Hole,
        Outside,
    }

    /// <summary>
    /// Tests a disc against a ring. If the disc is closer to the inner edge, it is pushed into the hole, otherwise out of the ring.
    /// </summary>
    private static RingSide TestRing(Vector2d toSecond, long radius, ShapeAnnulus ring, ref CollisionOutput output)
    {
        var sqr = toSecond.SqrMagnitude();
        var radiusSum = ring.OutterRadius + radius;
        if (sqr >= FixedMath.FixSquare(radiusSum))
            return RingSide.None;

        var holeRadius = ring.InnerRadius - radius;
        if (holeRadius >= 0)
        {
            if (sqr <= FixedMath.FixSquare(holeRadius))
                return RingSide.None;

            if (sqr < FixedMath.FixSquare((ring.InnerRadius + ring.OutterRadius) / 2))
            {
                output.CollisionOffset = toSecond.GetNormalizeTo(FixedMath.FixSqrt(sqr) - holeRadius);
                return RingSide.Hole;
            }
        }

        output.CollisionOffset = PushAlong(toSecond, sqr, radiusSum);
        return RingSide.Outside;
    }

    /// <summary>
    /// Tests two discs. <paramref name="toSecond"/> is the vector between their centers, <paramref name="radiusSum"/> the sum of their
    /// radii.
    /// </summary>
    private static bool PushApart(Vector2d toSecond, long radiusSum, ref CollisionOutput output)
    {
        var sqr = toSecond.SqrMagnitude();
        if (sqr >= FixedMath.FixSquare(radiusSum))
            return false;

        output.CollisionOffset = PushAlong(toSecond, sqr, radiusSum);
        return true;
    }

    private static Vector2d PushAlong(Vector2d toSecond, long sqr, long radiusSum) => toSecond.IsZero()
        ? DefaultCollisionDir.FixMul(radiusSum)
        : toSecond.GetNormalizeTo(FixedMath.FixSqrt(sqr) - radiusSum);

    /// <summary>Divides the line between the centers in proportion to the bounding radii.</summary>
    private static Vector2d GetContactPoint(CollisionShape c1, CollisionShape c2)
    {
        var extent = c1.BoundRaidus;
        return c1.Pos.Lerped(c2.Pos, FixedMath.FixDiv(extent, extent + c2.BoundRaidus));
    }
}
