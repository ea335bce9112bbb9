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

    public delegate bool CollsionTestDelegate(CollisionShape c1, CollisionShape c2, ref CollisionOutput output);

    /// <summary>Where to push when two centres coincide.</summary>
    public static readonly Vector2d DefaultCollisionDir = Vector2d.Right;

    // Row and column are the kinds of the two shapes. Kinds without a test pass through each other.
    private static readonly CollsionTestDelegate?[,] Tests = CreateTests();

    private static CollsionTestDelegate?[,] CreateTests()
    {
        var tests = new CollsionTestDelegate?[(int)ShapeType.Count, (int)ShapeType.Count];

        Enter(ShapeType.Rect, ShapeType.Rect, (a, b, ref o) => TestCollisionRectRect((ShapeRect)a, (ShapeRect)b, ref o));
        Enter(ShapeType.Rect, ShapeType.Circle, (a, b, ref o) => TestCollisionRectCircle((ShapeRect)a, (ShapeCircle)b, ref o));
        Enter(ShapeType.Rect, ShapeType.Annulus, (a, b, ref o) => TestCollisionRectAnnulus((ShapeRect)a, (ShapeAnnulus)b, ref o));
        Enter(ShapeType.Rect, ShapeType.Point, (a, b, ref o) => TestCollisionRectPoint((ShapeRect)a, (ShapePoint)b, ref o));
        Enter(ShapeType.Rect, ShapeType.Arc, (a, b, ref o) => TestCollisionRectArc((ShapeRect)a, (ShapeArc)b, ref o));
        Enter(ShapeType.Circle, ShapeType.Circle, (a, b, ref o) => TestCollisionCircleCircle((ShapeCircle)a, (ShapeCircle)b, ref o));
        Enter(ShapeType.Circle, ShapeType.Annulus, (a, b, ref o) => TestCollisionCircleAnnulus((ShapeCircle)a, (ShapeAnnulus)b, ref o));
        Enter(ShapeType.Circle, ShapeType.Polygon, (a, b, ref o) => TestCollisionCirclePolygon((ShapeCircle)a, (ShapePolygon)b, ref o));
        Enter(ShapeType.Circle, ShapeType.Sector, (a, b, ref o) => TestCollisionCircleSector((ShapeCircle)a, (ShapeSector)b, ref o));
        Enter(ShapeType.Circle, ShapeType.Point, (a, b, ref o) => TestCollisionCirclePoint((ShapeCircle)a, (ShapePoint)b, ref o));
        Enter(ShapeType.Circle, ShapeType.Arc, (a, b, ref o) => TestCollisionCircleArc((ShapeCircle)a, (ShapeArc)b, ref o));
        Enter(ShapeType.Annulus, ShapeType.Annulus, (a, b, ref o) => TestCollisionAnnulusAnnulus((ShapeAnnulus)a, (ShapeAnnulus)b, ref o));
        return tests;

        void Enter(ShapeType first, ShapeType second, CollsionTestDelegate test) =>
            tests[(int)first, (int)second] = tests[(int)second, (int)first] = test;
    }

    /// <summary>Tests two shapes; the output speaks for <paramref name="s1"/>.</summary>
    public static bool GetCollisionOffset(CollisionShape s1, CollisionShape s2, ref CollisionOutput output)
    {
        var (first, second) = (s1.ShapeType, s2.ShapeType);
        var test = Tests[(int)first, (int)second];
        if (test == null)
            return false;

        // A test takes the shape of the smaller kind first.
        if (first <= second)
            return test(s1, s2, ref output);

        if (!test(s2, s1, ref output))
            return false;

        output.CollisionOffset = -output.CollisionOffset;
        return true;
    }

    /// <summary>Tests a circle against a shape; only <see cref="CollisionOutput.CollisionOffset"/> counts, for the circle.</summary>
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
