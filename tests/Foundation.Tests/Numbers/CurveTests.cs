/*
 * Checks that the fixed-point curve, where 1000000 stands for 1, gives the same values as the
 * floating-point curve it is copied from, and that a line is fitted to points as slope and
 * intercept.
 */
using System.Numerics;

namespace Skirmish.Foundation.Tests;

public class CurveTests
{
    /// <summary>
    /// Two keys at time 1 make a jump from 1 to 5; at exactly 1 the earlier key counts. At 1.5 the
    /// Hermite curve gives 0.5 * 5 + 0.5 * 3 + 0.125 * 2 = 4.25.
    /// </summary>
    private static readonly AnimationCurve Rising = new(new(0, 0, 1, 1), new(1, 1, 1, 1), new(1, 5), new(2, 3, -2, 0, 7));

    [Theory]
    [InlineData(-1000000, 0)]
    [InlineData(0, 0)]
    [InlineData(250000, 250000)]
    [InlineData(500000, 500000)]
    [InlineData(1000000, 1000000)]
    [InlineData(1500000, 4250000)]
    [InlineData(3000000, 3000000)]
    public void Fixed_point_and_floating_point_curves_have_the_same_values(long time, long value)
    {
        var curve = new CurveLine();
        Assert.Equal(0, curve.Evaluate(time));

        curve.CopyFromAnimationCurve(Rising);
        Assert.Equal(value, curve.Evaluate(time));
        Assert.Equal(value / 1e6f, Rising.Evaluate(time / 1e6f), 0.00001f);
        Assert.Equal(Rising.Keys, curve.ToAnimationCurve().Keys);
    }

    [Fact]
    public void A_line_is_fitted_to_points()
    {
        Assert.Equal((2, 1), Fit(new(0, 1), new(1, 3), new(2, 5)));
        // Points above each other have no finite slope, so the result is a level line through the
        // first point.
        Assert.Equal((0, 7), Fit(new(4, 7), new(4, 9)));

        Fitting.Compute([4, 9, 9], [7, 0, 0], 1, out var a, out var b);
        Assert.Equal((0f, 7f), (a, b));

        static (float, float) Fit(params Vector2[] points)
        {
            Fitting.Compute(points, out var a, out var b);
            return (a, b);
        }
    }
}
