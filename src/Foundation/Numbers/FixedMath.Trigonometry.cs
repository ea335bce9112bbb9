namespace Skirmish.Foundation;

// Angles are in radians. The approximations are imprecise, most of all near π, whose sine is -0.007, and FixSin(-a) is not
// -FixSin(a). Do not correct them: a client with slightly different results would get out of sync with the others.
public static partial class FixedMath
{
    private const long AtanParam = 280000;
    private const long MaxTangent = 3_000_000_000;

    public static long FixSin(long angle)
    {
        var turned = angle >= 0 ? angle : Pi - angle;
        var x = (turned + Pi) % TwoPi - Pi;

        var x2 = x * x / One;
        var p3 = x2 * x;
        var p5 = p3 / One * x2;
        var p7 = p5 / One * x2;
        var p9 = p7 / One * x2;
        return x + p3 / (-6 * One) + p5 / (120 * One) + p7 / (-5040 * One) + p9 / (362880 * One);
    }

    /// <summary>
    /// Uses the same series as <see cref="FixSin"/>. The result differs slightly from the cosine of <see cref="FixSinCos"/>.
    /// </summary>
    public static long FixCos(long angle) => FixSin(PiOver2 - angle);

    /// <summary>Computes the sine with a series, and the cosine from the sine, in steps of 0.001.</summary>
    public static void FixSinCos(long angle, out long s, out long c)
    {
        s = FixSin(angle);
        c = FixSinToCos(s);
        if ((Abs(angle) + PiOver2) % TwoPi > Pi)
            c = -c;
    }

    /// <summary>The absolute value of the cosine for a given sine.</summary>
    public static long FixSinToCos(long s) => FixSqrt(One - s * s / One);

    public static long FixTan(long angle)
    {
        FixSinCos(angle, out var s, out var c);
        return FixDiv(s, c);
    }

    /// <summary>The angle of the point (x, y), in the range (-π, π].</summary>
    public static long FixAtan2(long y, long x)
    {
        if (x == 0)
            return Sign(y) * PiOver2;

        var tangent = FixDiv(y, x);
        if (tangent is <= -One or >= One)
        {
            // For very steep tangents, the square would overflow, and AtanParam is negligible.
            var inverse = tangent is < -MaxTangent or > MaxTangent
                ? FixDiv(One, tangent)
                : FixDiv(tangent, tangent * tangent / One + AtanParam);
            return (y < 0 ? -PiOver2 : PiOver2) - inverse;
        }

        var angle = FixDiv(tangent, tangent * (tangent * AtanParam / One) / One + One);
        if (x > 0)
            return angle;

        return y < 0 ? angle - Pi : angle + Pi;
    }

    public static long FixAtan(long t) => FixAtan2(t, One);

    public static long FixAsin(long y) =>
        y is < -One or > One ? Sign(y) * PiOver2 : FixAtan2(y, FixSinToCos(y));

    public static long FixAcos(long x)
    {
        if (x < -One)
            return Pi;

        return x > One ? 0 : FixAtan2(FixSinToCos(x), x);
    }
}
