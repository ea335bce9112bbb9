namespace Skirmish.Foundation;

// Angles are in radians. The series are short on purpose and their errors are part of what clients agree on:
// the sine of a quarter turn is 1.000004, and FixSin(-a) is not -FixSin(a).
public static partial class FixedMath
{
    private const long AtanParam = 280000;
    private const long Steepest = 3_000_000_000;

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

    /// <summary>By series, as <see cref="FixSin"/>. <see cref="FixSinCos"/> gives another cosine.</summary>
    public static long FixCos(long angle) => FixSin(PiOver2 - angle);

    /// <summary>The sine by series and, from it, the cosine by a root: in steps of 0.001.</summary>
    public static void FixSinCos(long angle, out long s, out long c)
    {
        s = FixSin(angle);
        c = FixSinToCos(s);
        if ((Abs(angle) + PiOver2) % TwoPi > Pi)
            c = -c;
    }

    /// <summary>The size of the cosine that belongs to a sine.</summary>
    public static long FixSinToCos(long s) => FixSqrt(One - s * s / One);

    public static long FixTan(long angle)
    {
        FixSinCos(angle, out var s, out var c);
        return FixDiv(s, c);
    }

    /// <summary>The angle of the point (x, y), from -π exclusive to π.</summary>
    public static long FixAtan2(long y, long x)
    {
        if (x == 0)
            return Sign(y) * PiOver2;

        var tangent = FixDiv(y, x);
        if (tangent is <= -One or >= One)
        {
            // The square of anything steeper has no room in 64 bits, and no influence any more.
            var inverse = tangent is < -Steepest or > Steepest
                ? FixDiv(One, tangent)
                : FixDiv(tangent, tangent * tangent / One + AtanParam);
            return (y < 0 ? -PiOver2 : PiOver2) - inverse;
        }

        var flat = FixDiv(tangent, tangent * (tangent * AtanParam / One) / One + One);
        if (x > 0)
            return flat;

        return y < 0 ? flat - Pi : flat + Pi;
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
