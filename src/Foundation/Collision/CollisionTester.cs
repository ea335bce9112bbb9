namespace Skirmish.Foundation;

/// <summary>
/// Whether two shapes overlap, how far the first must move to come clear of the second, and where they touch.
/// Every client must come to the same bits, so each comparison (strict or not), rounding and tie below is a contract with
/// the others, also where a test treats its two shapes unevenly.
/// </summary>
public static partial class CollisionTester
{
    /// <summary>Filled by a test that reports an overlap; after any other it holds nothing of use.</summary>
    public struct CollisionOutput
    {
        /// <summary>The move that takes the first shape clear of the second.</summary>
        public Vector2d CollisionOffset;

        /// <summary>The point of contact. Some tests leave it as it was.</summary>
        public Vector2d CollisionPos;
    }

    /// <summary>Where to push when two centres coincide.</summary>
    public static readonly Vector2d DefaultCollisionDir = Vector2d.Right;

    /// <summary>Tests two shapes; the output speaks for <paramref name="s1"/>.</summary>
    public static bool GetCollisionOffset(CollisionShape s1, CollisionShape s2, ref CollisionOutput output)
    {
        if (s1.ShapeType <= s2.ShapeType)
            return TestInOrder(s1, s2, ref output);

        if (!TestInOrder(s2, s1, ref output))
            return false;

        output.CollisionOffset = -output.CollisionOffset;
        return true;
    }

    /// <summary>The shape of the smaller kind comes first. Kinds without a test pass through each other.</summary>
    private static bool TestInOrder(CollisionShape s1, CollisionShape s2, ref CollisionOutput output) => (s1, s2) switch
    {
        (ShapeRect c1, ShapeRect c2) => TestCollisionRectRect(c1, c2, ref output),
        (ShapeRect c1, ShapeCircle c2) => TestCollisionRectCircle(c1, c2, ref output),
        (ShapeRect c1, ShapeAnnulus c2) => TestCollisionRectAnnulus(c1, c2, ref output),
        (ShapeRect c1, ShapePoint c2) => TestCollisionRectPoint(c1, c2, ref output),
        (ShapeRect c1, ShapeArc c2) => TestCollisionRectArc(c1, c2, ref output),
        (ShapeCircle c1, ShapeCircle c2) => TestCollisionCircleCircle(c1, c2, ref output),
        (ShapeCircle c1, ShapeAnnulus c2) => TestCollisionCircleAnnulus(c1, c2, ref output),
        (ShapeCircle c1, ShapePolygon c2) => TestCollisionCirclePolygon(c1, c2, ref output),
        (ShapeCircle c1, ShapeSector c2) => TestCollisionCircleSector(c1, c2, ref output),
        (ShapeCircle c1, ShapePoint c2) => TestCollisionCirclePoint(c1, c2, ref output),
        (ShapeCircle c1, ShapeArc c2) => TestCollisionCircleArc(c1, c2, ref output),
        (ShapeAnnulus c1, ShapeAnnulus c2) => TestCollisionAnnulusAnnulus(c1, c2, ref output),
        _ => false,
    };

    /// <summary>Tests a circle against a shape. Only the offset counts, and it moves the circle.</summary>
    public static bool TestCollision(Vector2d pos, long radius, CollisionShape c2, ref CollisionOutput output)
    {
        if (c2.OnlyTestCenter)
            radius = 0;

        return c2 switch
        {
            ShapeRect rect => TestCollisionRect(pos, radius, rect, ref output),
            ShapeCircle circle => TestCollisionCircle(pos, radius, circle, ref output),
            ShapeAnnulus annulus => TestCollisionAnnulus(pos, radius, annulus, ref output),
            _ => false,
        };
    }
}
