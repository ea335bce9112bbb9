/*
 * Checks a table of primes, rounding up to powers of two, clamping and simple geometry, mostly at
 * the borders where a comparison could include or exclude a value.
 */
namespace Skirmish.Foundation.Tests;

public class MathUtilityTests
{
    [Fact]
    public void The_prime_table_is_complete()
    {
        Assert.Equal(669, MathUtility.PrimAry.Length);
        Assert.Equal([2, 3, 5, 7], MathUtility.PrimAry[..4]);
        Assert.Equal(4999, MathUtility.PrimAry[^1]);
    }

    /// <summary>
    /// A power of two is not its own result: 4 gives 8. For 2147483648 the next power is 2^32,
    /// which does not fit into a uint and becomes 0.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(4, 8)]
    [InlineData(5, 8)]
    [InlineData(2147483648, 0)]
    public void The_next_power_of_two_is_always_larger(uint x, uint expected) => Assert.Equal(expected, MathUtility.NextPowerOfTwo(x));

    /// <summary>
    /// With the value 10, min 10 and max 0, one method lets min win and the other max, so they
    /// cannot be exchanged.
    /// </summary>
    [Fact]
    public void The_two_clamp_methods_differ_if_min_is_greater_than_max() =>
        Assert.Equal((10, 0), (MathUtility.Clamp(10L, 10, 0), FixedMath.Clamp(10, 10, 0)));

    [Fact]
    public void Points_in_a_triangle_or_on_its_corner_are_inside()
    {
        Assert.True(Inside(0, 0));
        Assert.True(Inside(250000, 250000));
        Assert.False(Inside(1000000, 1000000));

        static bool Inside(long x, long y) =>
            MathUtility.IsPointInTriangle(new(x, y), Vector2d.Zero, Vector2d.Right, Vector2d.Up);
    }

    /// <summary>
    /// The segment runs from 0 to 4 on the x axis. The circle at x = 5 is measured from the end
    /// point, the one at (2, -1) from the line itself; both are 1 away, and a radius of exactly 1
    /// counts as touching.
    /// </summary>
    [Theory]
    [InlineData(5000000, 0, 1000000, true)]
    [InlineData(5000000, 0, 999999, false)]
    [InlineData(2000000, -1000000, 1000000, true)]
    [InlineData(2000000, -1000000, 999999, false)]
    [InlineData(-1000000, 0, 999999, false)]
    public void A_circle_intersects_a_segment_within_its_radius(long x, long y, long radius, bool meets) =>
        Assert.Equal(meets, MathUtility.IsCircleIntersectLineSeg(new(x, y), radius, Vector2d.Zero, new(4000000, 0)));
}
