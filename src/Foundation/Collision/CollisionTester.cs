namespace Skirmish.Foundation;

/// <summary>
/// Tests whether two shapes overlap, and returns the contact point and the push that separates them. All clients must compute
/// identical results, so comparisons, rounding and the handling of ties must not change, even where a test treats its two shapes
/// differently.
/// </summary>
public static partial class CollisionTester
{
    /// <summary>Only valid if the test has found an overlap.</summary>
    public struct CollisionOutput
    {
        /// <summary>Moves the first shape out of the second.</summary>
        public Vector2d CollisionOffset;

        /// <summary>The contact point. Not set by all tests.</summary>
        public Vector2d CollisionPos;
    }

    /// <summary>Push direction for shapes with the same center.</summary>
    public static readonly Vector2d DefaultCollisionDir = Vector2d.Right;

    /// <summary>Accepts the shapes in any order. The offset moves <paramref name="s1"/>.</summary>
    public static bool GetCollisionOffset(CollisionShape s1, CollisionShape s2, ref CollisionOutput output)
    {
        if (s1.ShapeType <= s2.ShapeType)
            return TestInOrder(s1, s2, ref output);

        if (!TestInOrder(s2, s1, ref output))
            return false;

        output.CollisionOffset = -output.CollisionOffset;
        return true;
    }

    /// <summary>Expects the shapes in the order of <see cref="ShapeType"/>. Combinations without a test never collide.</summary>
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

    /// <summary>Tests a circle against a shape. Only the offset is set, and applies to the circle.</summary>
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
