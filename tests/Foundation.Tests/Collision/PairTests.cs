/*
 * Checks the collision of two shapes against a table of hand-made cases: whether they make
 * contact, by which offset the first must move to get free, and where the contact point lies. One
 * test runs each case through GetCollisionOffset in both argument orders, another compares the
 * circle cases with TestCollision, which takes a bare position and radius. The remaining tests
 * cover equal positions, the centre-only flag and the separate polygon test. The helpers at the
 * end build the shapes; numbers are fixed-point with 1000000 to the unit, and results must match
 * to the last digit.
 */
using static Skirmish.Foundation.CollisionTester;
using static Skirmish.Foundation.Tests.Shapes;

namespace Skirmish.Foundation.Tests;

public class PairTests
{
    /// <summary>
    /// Marks a pair for which no contact is reported. That includes shapes that only touch, but
    /// also pairs such as two squares in the same place, for which GetCollisionOffset returns
    /// false.
    /// </summary>
    private static readonly Vector2d? Apart = null;

    /// <summary>The offset that separates the first shape from the second, and the contact point.</summary>
    private static readonly (string, CollisionShape First, CollisionShape Second, Vector2d? Offset, Vector2d Contact)[] Cases =
    [
        ("circles that touch", Circle(500000), Circle(500000, new(1000000, 0)), Apart, default),
        ("circles that just overlap", Circle(500000), Circle(500000, new(999999, 0)), new(-1001, 0), new(499999, 0)),
        ("circles", Circle(1000000), Circle(1000000, new(1500000, 0)), new(-500000, 0), new(750000, 0)),
        ("a circle on a point", Circle(500000), Point(300000, 0), new(-200000, 0), new(300000, 0)),

        ("a rectangle that touches a circle", Rect(1000000, 1000000), Circle(500000, new(1500000, 0)), Apart, default),
        ("a rectangle at a circle", Rect(1000000, 1000000), Circle(500000, new(1400000, 0)), new(-100000, 0), new(900000, 0)),
        ("a corner at a circle", Rect(1000000, 1000000), Circle(500000, new(1300000, 1300000)), new(-100000, 0), Vector2d.One),
        ("a corner beside a circle", Rect(1000000, 1000000), Circle(500000, new(1300000, 1400000)), Apart, default),
        ("a rectangle over a point", Rect(1000000, 500000), Point(800000, 0), new(-200000, 0), new(800000, 0)),
        ("a rectangle around a point", Rect(1000000, 500000), Point(0, 0), new(0, -500000), new(0, 0)),
        ("a point on the edge", Rect(1000000, 500000), Point(1000000, 0), Apart, default),
        ("rectangles that touch", Rect(1000000, 1000000), Rect(1000000, 1000000, new(2000000, 0)), Apart, default),
        ("rectangles", Rect(1000000, 1000000), Rect(1000000, 1000000, new(1800000, 1500000)),
            new(-200000, 0), new(800000, 2500000)),

        ("a circle in the hole of a ring", Circle(500000, new(1300000, 0)), Ring(), Apart, default),
        ("a circle at the inner edge", Circle(500000, new(1500000, 0)), Ring(), new(-200000, 0), new(2200000, 0)),
        ("a circle on the outer half", Circle(500000, new(2100000, 0)), Ring(), new(600000, 0), new(1711111, 0)),
        ("a rectangle in the hole", Rect(300000, 400000, new(1300000, 0)), Ring(), Apart, default),
        ("a rectangle at the inner edge", Rect(300000, 400000, new(1500000, 0)), Ring(), new(-200000, 0), new(1222222, 0)),
        ("a rectangle on the outer half", Rect(300000, 400000, new(2100000, 0)), Ring(), new(400000, 0), new(1711111, 0)),
        ("a ring in the hole", Ring(400000, 100000, 1300000), Ring(), Apart, default),
        ("a ring at the inner edge", Ring(400000, 100000, 1500000), Ring(), new(-200000, 0), new(1222222, 0)),

        ("a circle on an arc", Circle(500000, new(2000000, 0)), HalfArc(), new(700000, 0), new(1800000, 0)),
        ("a circle behind an arc", Circle(500000, new(-2000000, 0)), HalfArc(), Apart, default),
        ("a rectangle on an arc", Rect(500000, 500000, new(12000000, 0)), HalfArc(10000000), new(-707000, 0), new(2000000, 0)),
        ("a rectangle behind an arc", Rect(500000, 500000, new(8000000, 0)), HalfArc(10000000), Apart, default),
        ("a circle in a sector", Circle(500000, new(1000000, 0)), Sector(), Vector2d.Zero, new(500000, 0)),
        ("a circle beyond a sector", Circle(500000, new(2501000, 0)), Sector(), Apart, default),
        ("a circle behind a sector", Circle(500000, new(-600000, 0)), Sector(), Apart, default),
        ("a circle at a polygon", Circle(500000, new(1400000, 0)), Square(), new(100000, 0), new(950000, 0)),
        ("a circle that touches a polygon", Circle(500000, new(1500000, 0)), Square(), Apart, default),

        ("polygons", Square(), Square(), Apart, default),
        ("a rectangle and a sector", Rect(1000000, 1000000), Sector(), Apart, default),
        ("a ring and a point", Ring(), Point(2000000, 0), Apart, default),
    ];

    /// <summary>
    /// Two cases traced: the corner (1, 1) meets a circle of radius 0.5 around (1.3, 1.3). At the
    /// height of the corner the circle reaches left by sqrt(0.25 - 0.09) = 0.4, to 0.9, so the
    /// rectangle moves 0.1 to the left. The ring covers 1.8 to 2.2: a circle at 1.5 reaches 2.0 and
    /// goes back into the hole by 0.2, while one at 2.1 lies beyond the middle and goes outwards by
    /// 2.2 - 1.6 = 0.6.
    /// </summary>
    [Fact]
    public void The_offset_moves_the_first_shape()
    {
        foreach (var (name, first, second, offset, contact) in Cases)
        {
            var output = default(CollisionOutput);
            Assert.True(offset.HasValue == GetCollisionOffset(first, second, ref output), name);

            // Swapping the arguments must not change whether there is a contact; it only turns the
            // offset around, as the first shape is the one that moves.
            var reversed = default(CollisionOutput);
            Assert.True(offset.HasValue == GetCollisionOffset(second, first, ref reversed), name);
            if (offset == null)
                continue;

            // The name is part of the compared values so that a failure tells which case broke.
            // The values include rounding: the circles that just overlap do so by 1, yet the
            // expected offset is 1001.
            Assert.Equal((name, offset.Value, contact), (name, output.CollisionOffset, output.CollisionPos));
            Assert.Equal((name, -offset.Value), (name, reversed.CollisionOffset));
            // For two shapes of the same type the contact point of the swapped call is left open;
            // for different types it must be the same point.
            if (first.ShapeType != second.ShapeType)
                Assert.Equal((name, contact), (name, reversed.CollisionPos));
        }
    }

    [Fact]
    public void A_test_circle_gives_the_same_offset_as_a_real_one()
    {
        foreach (var (name, first, second, offset, _) in Cases)
        {
            // Takes the first shape as the circle if it is one, otherwise the second. If neither
            // is a circle, the check below skips the case, as it does for points, arcs, sectors
            // and polygons.
            var (circle, other) = first is ShapeCircle ? (first, second) : (second, first);
            if (circle is not ShapeCircle || other is not (ShapeCircle or ShapeRect or ShapeAnnulus))
                continue;

            var probe = default(CollisionOutput);
            Assert.True(offset.HasValue == TestCollision(circle.Pos, circle.BoundRaidus, other, ref probe), name);
            // The table's offset moves the first shape but the probe's moves the circle, so the
            // sign flips when the circle is the second one.
            if (offset != null)
                Assert.Equal((name, circle == first ? offset.Value : -offset.Value), (name, probe.CollisionOffset));
        }
    }

    [Fact]
    public void At_the_same_position_the_first_shape_is_pushed_to_the_right()
    {
        // Equal centres give no direction to push in, so a fixed one is used: to the right by the
        // sum of the radii, 500000 + 250000.
        var output = default(CollisionOutput);
        Assert.True(GetCollisionOffset(Circle(500000, Vector2d.One), Circle(250000, Vector2d.One), ref output));
        Assert.Equal((new(750000, 0), Vector2d.One), (output.CollisionOffset, output.CollisionPos));
    }

    [Fact]
    public void Shapes_can_be_tested_by_their_centre_only()
    {
        var output = default(CollisionOutput);
        var rect = Rect(1000000, 1000000);
        // The flag on the rectangle reduces the other shape to its centre. The circle at 1.4
        // reaches in to 0.9, but its centre is outside, so there is no contact.
        rect.OnlyTestCenter = true;
        Assert.False(GetCollisionOffset(rect, Circle(500000, new(1400000, 0)), ref output));
        Assert.False(TestCollision(new(1400000, 0), 500000, rect, ref output));

        // Now the centre is inside, 0.1 from the side, and moves just to that side. With its full
        // radius the circle would have to move by 0.6.
        var circle = Circle(500000, new(900000, 0));
        Assert.True(GetCollisionOffset(circle, rect, ref output));
        Assert.Equal((new(100000, 0), circle.Pos), (output.CollisionOffset, output.CollisionPos));

        // For two circles only the first one's flag counts, and it prevents all contacts.
        circle.OnlyTestCenter = true;
        Assert.False(GetCollisionOffset(circle, Circle(500000), ref output));
        Assert.True(GetCollisionOffset(Circle(500000), circle, ref output));
    }

    [Fact]
    public void Polygons_are_separated_along_the_axis_of_least_overlap()
    {
        var output = default(CollisionOutput);
        // The squares have a half side of 1, so at a distance of 2 they touch without a contact
        // and at 1.9 they overlap by 0.1. This method is called directly because
        // GetCollisionOffset reports nothing for two polygons.
        Assert.False(TestCollisionPolygonPolygon(Square(), Square(2000000), ref output));
        Assert.True(TestCollisionPolygonPolygon(Square(), Square(1900000), ref output));
        Assert.Equal(new(-100000, 0), output.CollisionOffset);
        // The middle of the overlap between 0.9 and 1.0. The y is not checked, since the facing
        // sides meet along their whole height.
        Assert.Equal(950000, output.CollisionPos.x);
    }

    private static ShapePoint Point(long x, long y) => Place(new ShapePoint(), new(x, y));

    // From 1.8 to 2.2.
    private static ShapeAnnulus Ring(long radius = 2000000, long halfExt = 200000, long x = 0) =>
        Place(new ShapeAnnulus { BaseRadius = radius, BaseHalfExt = halfExt }, new(x, 0));

    /// <summary>
    /// CosHalfRad has to fit Rad: the cosine of half of Pi is 0. The arc opens to the right, so its
    /// left side is empty.
    /// </summary>
    private static ShapeArc HalfArc(long x = 0) =>
        Place(new ShapeArc { BaseRadius = 2000000, BaseHalfExt = 200000, Rad = FixedMath.Pi, CosHalfRad = 0 }, new(x, 0));

    /// <summary>
    /// Opens to the right, by 45 degrees to each side.
    /// </summary>
    private static ShapeSector Sector() => Place(new ShapeSector { BaseRadius = 2000000, Rad = FixedMath.PiOver2 });

    private static ShapePolygon Square(long x = 0)
    {
        var square = new ShapePolygon();
        // The corners run counter-clockwise from the lower left and are relative to the position
        // that Place sets afterwards.
        square.InitShape(new()
        {
            Type = ShapeType.Polygon,
            Meta = new ShapePolygonDefine
            {
                Points = [Vector2d.Negative, new(1000000, -1000000), Vector2d.One, new(-1000000, 1000000)],
            },
        });
        return Place(square, new(x, 0));
    }
}
