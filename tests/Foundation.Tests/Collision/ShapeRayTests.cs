/*
 * Checks where rays enter each kind of shape, and two related geometry helpers: the entry and exit
 * points of a line and the surface normals of a rectangle. Most tests go through Cast, which
 * builds a ray from whole units and returns the distance to the hit or Miss. Distances are
 * fixed-point with 1000000 to the unit, and ranges are used where rotated sides or slanting edges
 * bring in rounding.
 */
using static Skirmish.Foundation.Tests.Shapes;

namespace Skirmish.Foundation.Tests;

public class ShapeRayTests
{
    /// <summary>
    /// Negative, so that it cannot be mistaken for the distance 0 of a ray that starts inside a
    /// shape.
    /// </summary>
    private const long Miss = -1;

    [Theory]
    [InlineData(-3, 0, 10, 2000000)]
    [InlineData(-3, 0, 1, Miss)]
    [InlineData(0, 0, 10, 0)]
    [InlineData(-3, 1, 10, Miss)]
    [InlineData(3, 0, 10, Miss)]
    public void A_ray_hits_a_circle_where_it_enters(int x, int y, int length, long distance)
    {
        Assert.Equal(distance, Cast(Circle(1000000), x, y, length: length));
        // Ignoring the start makes no difference for circles: a ray from inside still hits at 0. A
        // ray that only grazes the circle, at y = 1, misses it.
        Assert.Equal(distance, Cast(Circle(1000000), x, y, length: length, ignoreStart: true));
    }

    /// <summary>
    /// Unlike with the circle, a ray along the side at y = 1 is a hit.
    /// </summary>
    [Theory]
    [InlineData(-3, 0, false, 2000000)]
    [InlineData(0, 0, false, 0)]
    [InlineData(0, 0, true, Miss)]
    [InlineData(-3, 1, false, 2000000)]
    [InlineData(-3, 2, false, Miss)]
    [InlineData(2, 0, false, Miss)]
    public void Rays_can_ignore_the_rectangle_in_which_they_start(int x, int y, bool ignoreStart, long distance) =>
        Assert.Equal(distance, Cast(Rect(1000000, 1000000), x, y, ignoreStart: ignoreStart));

    [Fact]
    public void A_ray_hits_a_rotated_rectangle_at_its_rotated_side() =>
        Assert.InRange(Cast(Rect(1000000, 2000000, angle: FixedMath.PiOver2), -3, 0), 999980, 1000020);

    [Fact]
    public void A_diagonal_ray_ignores_only_the_rectangle_in_which_it_starts()
    {
        // This direction has length 1. From (-1, -3) the ray reaches the lower side after 2 / 0.8
        // = 2.5, at x = 0.5; from (1, -3) it gets there at x = 2.5 and passes by.
        var slanting = new Vector2d(600000, 800000);
        Assert.Equal(Miss, Cast(Rect(1000000, 1000000), 0, 0, direction: slanting, ignoreStart: true));
        Assert.Equal(2500000, Cast(Rect(1000000, 1000000), -1, -3, direction: slanting, ignoreStart: true));
        Assert.Equal(Miss, Cast(Rect(1000000, 1000000), 1, -3, direction: slanting));
    }

    // The arc opens to the right, by 90 degrees to each side.
    [Theory]
    [InlineData(3, -1, 10, 2000000)]
    [InlineData(-3, 1, 10, 4000000)]
    [InlineData(-3, 1, 4, Miss)]
    [InlineData(3, 1, 10, Miss)]
    public void A_ray_hits_an_arc_only_within_its_opening(int x, int direction, int length, long distance)
    {
        // From the left the ray passes the open side and hits the curve from within, at x = 1
        // after 4 units. A ray of exactly that length still misses.
        var arc = Place(new ShapeArc { BaseRadius = 1000000, Rad = FixedMath.Pi });
        Assert.Equal(distance, Cast(arc, x, 0, direction: Vector2d.Right * direction, length: length));
    }

    [Fact]
    public void A_ray_hits_a_sector_at_its_curve_or_at_the_edge_it_crosses()
    {
        var sector = Place(new ShapeSector { BaseRadius = 2000000, Rad = FixedMath.PiOver2 });
        Assert.Equal(1000000, Cast(sector, 3, 0, direction: Vector2d.Left));
        // At x = 1 the edge of 45 degrees is at y = 1, so the ray from y = 3 travels 2. The curve
        // at this x lies outside the opening.
        Assert.InRange(Cast(sector, 1, 3, direction: Vector2d.Down), 1998000, 2002000);
        Assert.InRange(Cast(sector, 1, -3, direction: Vector2d.Up), 1998000, 2002000);
        Assert.InRange(Cast(sector, -3, 0), 2998000, 3002000);
        Assert.Equal(Miss, Cast(sector, -1, -3, direction: Vector2d.Up));
    }

    [Fact]
    public void A_ray_along_the_edge_of_a_sector_misses_it()
    {
        // Almost 180 degrees, so that its edge is vertical and parallel to the ray.
        var sector = Place(new ShapeSector { BaseRadius = 2000000, Rad = FixedMath.Pi - 4000 });
        Assert.Equal(Miss, Cast(sector, 0, 3, direction: Vector2d.Down));
    }

    [Fact]
    public void Rays_do_not_hit_points_and_rings()
    {
        // Both rays run straight through their shape and still report nothing.
        Assert.Equal(Miss, Cast(Place(new ShapePoint()), -3, 0));
        Assert.Equal(Miss, Cast(Place(new ShapeAnnulus { BaseRadius = 1000000, BaseHalfExt = 100000 }), -3, 0));
    }

    [Fact]
    public void The_entry_and_exit_points_of_a_line_are_computed()
    {
        (CollisionShape Shape, Vector2d Pos, Vector2d Entry, Vector2d Exit)[] cases =
        [
            (Circle(1000000), new(-3000000, 0), Vector2d.Left, Vector2d.Right),
            (Circle(1000000), new(-3000000, 2000000), new(0, 2000000), new(0, 2000000)),
            (Rect(2000000, 1000000), new(-3000000, 0), new(-2000000, 0), new(2000000, 0)),
            (Rect(2000000, 1000000), new(3000000, 0), new(-2000000, 0), new(2000000, 0)),
        ];

        // The helper treats the ray as an endless line: a start beyond the rectangle gives the
        // same points as one before it. A line that misses the circle gives the point closest to
        // the centre, both times.
        Assert.All(cases, c =>
        {
            Assert.Equal(c.Entry, c.Shape.GetRayCastPos(c.Pos, Vector2d.Right, min: true));
            Assert.Equal(c.Exit, c.Shape.GetRayCastPos(c.Pos, Vector2d.Right, min: false));
        });

        var slanting = new Vector2d(600000, 800000);
        // The entry lies behind the start: going back 1.25 units reaches y = -1 at x = 0.5 - 0.75.
        Assert.Equal(new(-250000, -1000000), Rect(1000000, 1000000).GetRayCastPos(new(500000, 0), slanting, min: true));
    }

    /// <summary>
    /// Beyond a corner the direction comes back unchanged, not scaled to length 1, and for the
    /// centre the result is up.
    /// </summary>
    [Theory]
    [InlineData(2000000, 0, 1000000, 0)]
    [InlineData(-2000000, 100000, -1000000, 0)]
    [InlineData(0, -600000, 0, -1000000)]
    [InlineData(2000000, 2000000, 2000000, 2000000)]
    [InlineData(0, 0, 0, 1000000)]
    public void Surface_normals_are_perpendicular_at_sides_and_diagonal_at_corners(long x, long y, long faceX, long faceY) =>
        Assert.Equal(new(faceX, faceY), Rect(1000000, 500000).GetNormalizeDir(new(x, y)));

    private static long Cast(
        CollisionShape shape, int x, int y, Vector2d? direction = null, int length = 10, bool ignoreStart = false)
    {
        var ray = new RayCastInput
        {
            StartPos = new(new IntVec2(x, y)),
            Direction = direction ?? Vector2d.Right,
            MaxDistance = FixedMath.IntToFix(length),
            IgnoreStart = ignoreStart,
        };
        var hit = shape.RayCast(ray, out var output);
        // A miss has to leave the distance at 0.
        Assert.True(hit || output.Distance == 0);
        return hit ? output.Distance : Miss;
    }
}
