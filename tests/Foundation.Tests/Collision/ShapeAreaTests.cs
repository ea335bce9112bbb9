/*
 * Checks the area tests of single shapes, mostly just inside and just outside their limits:
 * circle, point, rectangle and sector against a shape, and moving a point back into one. Shapes
 * are built in place and asked directly, without a world. Numbers are fixed-point with 1000000 to
 * the unit, and whether touching counts as a hit differs between the shapes.
 */
using static Skirmish.Foundation.Tests.Shapes;

namespace Skirmish.Foundation.Tests;

public class ShapeAreaTests
{
    [Fact]
    public void A_circle_that_only_touches_intersects_circles_but_not_rings_and_rectangles()
    {
        var circle = Circle(1000000);
        // The radii add up to 1500000, and that distance still counts. The ring below has the same
        // outer radius, 900000 + 100000, but does not count it.
        Assert.True(circle.CircleTest(new(1500000, 0), 500000));
        Assert.False(circle.CircleTest(new(1500001, 0), 500000));

        var ring = Place(new ShapeAnnulus { BaseRadius = 900000, BaseHalfExt = 100000 });
        Assert.False(ring.CircleTest(new(1500000, 0), 500000));

        // The hole counts as part of the ring.
        Assert.True(ring.PointTest(Vector2d.Zero));

        var rect = Rect(1000000, 1000000);
        Assert.False(rect.CircleTest(new(2000000, 0), 1000000));
        // The nearest corner is (1, 1), about 0.707 away: a radius of 0.8 reaches it and 0.7 does
        // not.
        Assert.True(rect.CircleTest(new(1500000, 1500000), 800000));
        Assert.False(rect.CircleTest(new(1500000, 1500000), 700000));

        var point = Place(new ShapePoint());
        Assert.True(point.PointTest(new(999, 0)));
        Assert.False(point.PointTest(new(1000, 0)));
    }

    [Fact]
    public void Rectangles_that_only_touch_do_not_intersect()
    {
        var halfSize = Vector2d.One;
        Assert.False(Intersects(Rect(1000000, 1000000), new(2000000, 0)));
        Assert.True(Intersects(Rect(1000000, 1000000), new(1999999, 0)));
        Assert.False(Intersects(Place(new ShapePoint()), new(1000000, 0)));
        Assert.True(Intersects(Place(new ShapePoint()), new(999999, 0)));
        Assert.False(Intersects(Circle(1000000), new(2000000, 0)));
        // The tested square's nearest corner is at (0.6, 0.6), 0.85 from the centre; at 1.8 it is
        // at (0.8, 0.8) and 1.13 away, beyond the radius of 1.
        Assert.True(Intersects(Circle(1000000), new(1600000, 1600000)));
        Assert.False(Intersects(Circle(1000000), new(1800000, 1800000)));

        // Arcs are not tested exactly: every rectangle counts as a hit.
        Assert.True(Intersects(Place(new ShapeArc()), new(9000000, 0)));

        // A rotated square of the same size: its corner is farther away, and its sides are closer.
        var diamond = Rect(1000000, 1000000, angle: FixedMath.Pi / 4);
        // The corner now reaches 1.414, past the tested square's side at 1.4. On the diagonal the
        // side is only 1 away, while the square's corner is at 1.13.
        Assert.True(Intersects(diamond, new(2400000, 0)));
        Assert.False(Intersects(diamond, new(1800000, 1800000)));

        bool Intersects(CollisionShape shape, Vector2d pos) => shape.RectTest(pos, halfSize, Vector2d.Right, Vector2d.Up);
    }

    // The right half of a disc around the origin, with radius 2.
    [Theory]
    [InlineData(1000000, 0, true, true, true)]
    [InlineData(0, 1000000, true, true, true)]
    [InlineData(2000001, 0, false, true, true)]
    [InlineData(-1000000, 0, false, false, false)]
    [InlineData(-400000, 0, false, true, true)]
    [InlineData(-400000, 1900000, false, true, true)]
    [InlineData(2600000, 0, false, false, false)]
    public void A_sector_intersects_shapes_between_its_edges(long x, long y, bool point, bool circle, bool rect)
    {
        var pos = new Vector2d(x, y);
        Assert.Equal(point, Intersects(Place(new ShapePoint(), pos)));
        Assert.Equal(circle, Intersects(Circle(500000, pos)));
        Assert.Equal(rect, Intersects(Rect(500000, 500000, pos)));

        // The edges are given counter-clockwise, from down to up. At x = -400000 the centre is
        // outside, but a radius of 500000 reaches 0.1 across the edge; at -1000000 it does not.
        static bool Intersects(CollisionShape shape) => shape.SectorTest(Vector2d.Zero, 2000000, Vector2d.Down, Vector2d.Up);
    }

    [Fact]
    public void A_circle_is_moved_back_into_the_shape()
    {
        // The radius narrows the allowed area: 5 - 1 leaves 4 for the centre.
        AssertKept(Circle(5000000), 1000000, new(6000000, 0), new(4000000, 0));
        AssertKept(Circle(5000000), 1000000, new(3000000, 0), new(3000000, 0));
        AssertKept(Rect(2000000, 1000000), 0, new(3000000, 500000), new(2000000, 500000));
        AssertKept(Rect(2000000, 1000000), 0, new(1000000, 500000), new(1000000, 500000));

        static void AssertKept(CollisionShape shape, long radius, Vector2d pos, Vector2d expected)
        {
            var kept = pos;
            // The method returns true only if it had to move the point.
            Assert.Equal(pos != expected, shape.KeepPointInShape(ref kept, radius));
            Assert.Equal(expected, kept);
        }
    }
}
