/*
 * Checks fixed-point vectors, boxes, lines and grid coordinates, where 1000000 stands for 1 except
 * in the grid types, which hold whole cells. Most tests fix a convention that callers depend on:
 * the direction of rounding, the side on which a distance is positive, whether borders count, or
 * how two coordinates are packed into one number. Several methods change the vector they are
 * called on, while others return a new one, so the tests for changing methods look at the variable
 * afterwards.
 */
namespace Skirmish.Foundation.Tests;

public class VectorTests
{
    /// <summary>
    /// Lengths are cut, not rounded to the nearest value: 1999 becomes 1000, and anything below
    /// 1000 has the length 0.
    /// </summary>
    [Theory]
    [InlineData(999, 0, 0)]
    [InlineData(1000, 0, 1000)]
    [InlineData(1999, 0, 1000)]
    [InlineData(1000000, 1000000, 1414000)]
    [InlineData(3000000, 4000000, 5000000)]
    public void Lengths_are_rounded_to_thousandths(long x, long y, long length)
    {
        Assert.Equal(length, new Vector2d(x, y).Magnitude());
        Assert.Equal(length, Vector2d.Distance(new(x, 0), new(0, y)));
    }

    /// <summary>
    /// The length of (500, 0) is cut to 0, so there is nothing to divide by. The property
    /// Normalized then returns zero, but the method Normalize leaves the vector as it is. Otherwise
    /// Normalize returns the length from before the change.
    /// </summary>
    [Fact]
    public void Normalizing_a_very_short_vector_does_not_change_it()
    {
        var tiny = new Vector2d(500, 0);
        Assert.Equal(Vector2d.Zero, tiny.Normalized);
        Assert.Equal(0, tiny.Normalize());
        Assert.Equal(new(500, 0), tiny);

        var longer = new Vector2d(2000, 0);
        Assert.Equal(2000, longer.Normalize());
        Assert.Equal(Vector2d.Right, longer);
        // The length is cut to 1.414, and 1 / 1.414 gives 0.707213 instead of 0.707106.
        Assert.Equal(new(707213, 707213), Vector2d.One.Normalized);
    }

    /// <summary>
    /// Rotated and RotateInverse take the cosine first and then the sine, so (0, 1000000) is a
    /// quarter turn. The order of a cross product with a number decides the sign: Up with 2 gives
    /// (2, 0), 2 with Up gives (-2, 0). FastNormalize is only a rough estimate: (1, 0) comes out
    /// about 11% too short and (3, 4) about 19%. Dividing by 0 gives the zero vector.
    /// </summary>
    [Fact]
    public void Directions_and_rotations_have_the_specified_components()
    {
        (Vector2d Actual, Vector2d Expected)[] cases =
        [
            (Vector2d.CreateRotation(0), new(1000000, 0)),
            (Vector2d.CreateRotation(1570796), new(0, 1000004)),
            (Vector2d.CreateRotation(-1), new(999000, -6927)),
            (Vector2d.Right.Rotated(0, 1000000), Vector2d.Up),
            (Vector2d.Right.rotatedRight, Vector2d.Down),
            (Vector2d.Right.rotatedLeft, Vector2d.Up),
            (new Vector2d(1, 2).ToDirection(), new(2, 1)),
            (new Vector2d(3000000, 1000000).Reflected(Vector2d.Right), new(3000000, -1000000)),
            (new Vector2d(0, 3000000).GetNormalizeTo(2000000), new(0, 2000000)),
            (Vector2d.Up.Cross(2000000), new(2000000, 0)),
            (2000000L.Cross(Vector2d.Up), new(-2000000, 0)),
            (Vector2d.Cross(Vector2d.One, 2000000), new(2000000, -2000000)),
            (Vector2d.Lerp(Vector2d.Zero, Vector2d.One, 250000), new(250000, 250000)),
            (Vector2d.LerpNoClamp(Vector2d.Zero, Vector2d.One, 2000000), new(2000000, 2000000)),
            (Fast(new(1000000, 0)), new(894454, 0)),
            (Fast(new(3000000, 4000000)), new(487883, 650511)),
            (Fast(Vector2d.Zero), Vector2d.Zero),
            (Vector2d.One / 0, Vector2d.Zero),
            (RotatedBack(Vector2d.Up), Vector2d.Right),
        ];

        Assert.All(cases, c => Assert.Equal(c.Expected, c.Actual));

        // The parameter is a copy of the struct, so the method can change it in place without
        // touching the shared constants in the table.
        static Vector2d Fast(Vector2d v)
        {
            v.FastNormalize();
            return v;
        }

        static Vector2d RotatedBack(Vector2d v)
        {
            v.RotateInverse(0, 1000000);
            return v;
        }
    }

    /// <summary>
    /// Code that derives an index or a bucket from the hash has to allow for a negative value.
    /// </summary>
    [Fact]
    public void State_hashes_can_be_negative()
    {
        Assert.Equal(38, new Vector2d(1, 1).GetStateHash());
        Assert.Equal(-31, new Vector2d(-1, 0).GetStateHash());
        Assert.Equal(49, new Vector3d(1, 1, 1).StateHash);
    }

    [Fact]
    public void Components_can_be_accessed_by_index()
    {
        var v = new Vector2d(1, 2);
        v[1] = 3;

        Assert.Equal((1, 3), (v[0], v[1]));
        // Reading and writing are checked separately because the indexer has its own code for
        // each.
        Assert.Throws<IndexOutOfRangeException>(() => v[2]);
        Assert.Throws<IndexOutOfRangeException>(() => v[2] = 0);
    }

    [Fact]
    public void Vectors_in_3D_have_length_and_products()
    {
        var v = new Vector3d(0, 3000000, 4000000);
        Assert.Equal(5000000, v.Distance(Vector3d.Zero));
        Assert.Equal(Vector3d.Front, Vector3d.Cross(Vector3d.Right, Vector3d.Up));

        v.Normalize();
        Assert.Equal(new(0, 600000, 800000), v);
        Assert.Equal("(0, 0.6, 0.8)", v.ToString());

        // The type of the argument selects the overload: the int 2 multiplies plainly, while the
        // long 500000 is the fixed-point number 0.5. Together they restore the vector; without the
        // L it would grow by half a million.
        v.Mul(2);
        v.Mul(500000L);
        Assert.Equal(new(0, 600000, 800000), v);
    }

    [Fact]
    public void Boxes_that_touch_do_not_overlap()
    {
        var box = new AABB2d(Vector2d.Zero, Vector2d.One);
        var next = new AABB2d(Vector2d.One, Vector2d.One * 2);

        // The boxes share just the corner (1, 1), which is no overlap, although Contains does
        // count shared borders, as a box contains itself.
        Assert.False(box.TestOverlap(next));
        Assert.True(box.TestOverlap(new(Vector2d.Half, Vector2d.One)));
        Assert.True(box.Contains(box));
        Assert.Equal(new(Vector2d.Zero, Vector2d.One * 2), AABB2d.CombineFrom(box, next));
        Assert.Equal(4000000, box.GetPerimeter());
    }

    [Fact]
    public void The_two_types_of_boxes_round_half_sizes_differently()
    {
        Assert.Equal(new(new(-1, -1), new(1, 1)), AABB2d.FromCenterSize(Vector2d.Zero, new(3, 3)));
        // Halving -3 cuts toward zero and gives -1. A negative size is not corrected, so the lower
        // corner ends up above the upper one.
        Assert.Equal(new(new(1, 1), new(-1, -1)), AABB2d.FromCenterSize(Vector2d.Zero, new(-3, -3)));
        // Bound2d rounds the same half down, to -2.
        Assert.Equal(new(-2, -2), new Bound2d(Vector2d.Zero, new(-3, -3)).Extents);
    }

    [Fact]
    public void Setting_one_corner_of_a_box_does_not_move_the_other()
    {
        var box = Bound2d.FromMinMax(Vector2d.Zero, Vector2d.One);
        // Both setters are used one after the other, so each has to keep the corner that the other
        // one owns.
        box.Max = new(3000000, 1000000);
        box.Min = new(-1000000, 0);

        Assert.Equal((new Vector2d(-1000000, 0), new Vector2d(3000000, 1000000)), (box.Min, box.Max));
    }

    [Fact]
    public void The_sign_of_the_distance_to_a_line_depends_on_the_side()
    {
        // Takes a point and a direction, here the line x = 1 going up. Points to its right have a
        // positive distance, so (3, 0) gives 2 and the origin gives -1.
        FixedMathUtility.GetLineAbc(Vector2d.One, Vector2d.Up, out var a, out var b, out var c);

        Assert.Equal(2000000, FixedMathUtility.PointLineDistance(new(3000000, 0), a, b, c));
        Assert.Equal(-1000000, FixedMathUtility.PointLineDistance(Vector2d.Zero, a, b, c));
        // With a and b both 0 there is no line, and the result is 0 instead of a division by zero.
        Assert.Equal(0, FixedMathUtility.PointLineDistance(Vector2d.One, 0, 0, c));
    }

    [Fact]
    public void Grid_cells_are_converted_to_keys_and_back()
    {
        // The key is y * 65536 plus the lower 16 bits of x. A negative x must be masked: (-1, 0)
        // gives 65535, whereas sign extension would overwrite the half that belongs to y.
        Assert.Equal(2 * 65536 + 1, (int)new ShortVec2(1, 2));
        Assert.Equal(65535, (int)new ShortVec2(-1, 0));
        Assert.Equal(-65536, (int)new ShortVec2(0, -1));
        Assert.Equal(5 * 4294967296 + 4294967295, (long)new IntVec2(-1, 5));

        // The extreme values and a negative x next to another y show whether one half spills into
        // the other. The unsigned types use values above the signed maximum, such as 200 for a
        // byte, to catch a signed cast.
        AssertRoundTrip(v => (ShortVec2)(int)v, ShortVec2.MinValue, ShortVec2.MaxValue, new(-1, 0));
        AssertRoundTrip(v => (IntVec2)(long)v, IntVec2.MinValue, IntVec2.MaxValue, new(-1, 5));
        AssertRoundTrip(v => (SbyteVec2)(short)v, SbyteVec2.MinValue, SbyteVec2.MaxValue, new(-1, 5));
        AssertRoundTrip(v => (ByteVec2)(ushort)v, ByteVec2.MaxValue, new(200, 1));
        AssertRoundTrip(v => (UshortVec2)(uint)v, UshortVec2.MaxValue, new(40000, 1));
        AssertRoundTrip(v => (UintVec2)(ulong)v, UintVec2.MaxValue, new(3000000000, 1));

        static void AssertRoundTrip<T>(Func<T, T> roundTrip, params T[] vectors) =>
            Assert.All(vectors, v => Assert.Equal(v, roundTrip(v)));
    }

    [Fact]
    public void Grid_coordinates_wrap_on_overflow()
    {
        Assert.Equal(new(short.MinValue, 0), new ShortVec2(short.MaxValue, 0) + new ShortVec2(1, 0));
        Assert.Equal(new(255, 255), new ByteVec2(0, 0) - new ByteVec2(1, 1));
        // 128 does not fit into an sbyte, so negating -128 gives -128 again.
        Assert.Equal(SbyteVec2.MinValue, -SbyteVec2.MinValue);
        Assert.Equal("<-1,5>", new IntVec2(-1, 5).ToString());
        // Rounds down and not toward zero: the raw value -1 lies in cell -1, and 2999999 still
        // lies in cell 2.
        Assert.Equal(new(-1, 2), FixedMathUtility.ToShortVec2(new(-1, 2999999)));
    }
}
