namespace Skirmish.Foundation;

/// <summary>
/// Fixed-point numbers: a <c>long</c> that counts millionths, so 1.5 is 1500000. All clients must compute identical results.
/// Therefore everything uses integer arithmetic, which wraps on overflow and truncates towards zero, and the order of
/// multiplications and divisions must not change. Division by zero returns 0 instead of throwing, because an error in the content
/// must not interrupt a simulation frame.
/// </summary>
public static partial class FixedMath
{
    public const long SqrtOne = 1000;
    public const long One = 1000000;
    public const long CeilOfOne = One - 1;
    public const long Zero = 0;
    public const long Half = 500000;
    public const long Two = 2000000;
    public const long Pi = 3141592;
    public const long TwoPi = 2 * Pi;
    public const long PiOver2 = Pi / 2;
    public const long TenDegrees = 173600;
    public const long Epsilon = 256;
    public const long Rad2Deg = 57295791;
    public const long Deg2Rad = 17453;
    public const long ExpBase = 2718282;
    public const float OneF = One;
    public const double OneD = One;

    // Limit for numbers that can be multiplied by One without overflow.
    private const long MaxDividend = 4611686018427;

    /// <summary>Returns a / b, or 0 if b is 0. Does not throw on overflow.</summary>
    public static long Quotient(long a, long b) => IsZeroOrMinusOne(b) ? a * b : a / b;

    /// <summary>Returns a % b, or 0 if b is 0. The sign is that of a.</summary>
    public static long Remainder(long a, long b) => IsZeroOrMinusOne(b) ? 0 : a % b;

    // Dividing by these can throw an exception. In both cases, the product equals the desired quotient.
    private static bool IsZeroOrMinusOne(long b) => (ulong)(b + 1) <= 1;

    public static long FixMul(long a, long b) => a * b / One;

    /// <summary>Like <see cref="FixMul"/>, but for large factors: it only overflows if the result itself does not fit.</summary>
    public static long FixMulSafe(long a, long b)
    {
        if (a == 0 || b == 0)
            return 0;

        if (Quotient(a, b) == 0)
            (a, b) = (b, a);

        return a / One * b + a % One * b / One;
    }

    public static long FixDiv(long a, long b) => Quotient(a * One, b);

    /// <summary>Like <see cref="FixDiv"/>, but for dividends above four million.</summary>
    public static long FixDivSafe(long a, long b)
    {
        if (a is >= -MaxDividend and <= MaxDividend)
            return FixDiv(a, b);

        if (a < 0 || b > MaxDividend)
            return Quotient(a, b / One);

        return Quotient(a, b) * One + Quotient(Remainder(a, b) * One, b);
    }

    public static long FixInv(long v) => Quotient(One * One, v);

    /// <summary>The modulus, which is not negative if b is positive.</summary>
    public static long FixMod(long a, long b)
    {
        var remainder = Remainder(a, b);
        return remainder < 0 ? remainder + b : remainder;
    }

    public static long FixSquare(long a) => a * a / One;

    /// <summary>The square without the division by One. Only for comparing lengths.</summary>
    public static long FastSquare(long a) => a * a;

    public static long Abs(long a) => a < 0 ? -a : a;

    public static long Min(long a, long b) => a <= b ? a : b;

    public static long Max(long a, long b) => a >= b ? a : b;

    /// <summary>If min is greater than max, returns min for values below min, and max for all others.</summary>
    public static long Clamp(long v, long min, long max) => v < min ? min : v > max ? max : v;

    public static long FixClamp01(long a) => Clamp(a, 0, One);

    public static int Sign(long a) => a > 0 ? 1 : a < 0 ? -1 : 0;

    public static long SignBy(long val, long s) => s < 0 ? -val : val;

    public static long SignedBy(long val, int s) => s < 0 ? -val : val;

    public static long FixLerp(long from, long to, long t)
    {
        if (t >= One)
            return to;

        return t <= 0 ? from : (to * t + from * (One - t)) / One;
    }

    /// <summary>Wraps a value into the range [offset, offset + length).</summary>
    public static long Repeat(long v, long length, long offset)
    {
        var shifted = v - offset;
        if (shifted < 0)
            shifted -= length * (Quotient(shifted, length) - 1);

        return offset + Remainder(shifted, length);
    }

    public static long FixFloor(long a) => WithoutFraction(a < 0 ? a - CeilOfOne : a);

    public static long FixCeil(long a) => WithoutFraction(a < 0 ? a : a + CeilOfOne);

    /// <summary>Rounds to the nearest integer, and halves up: -1.5 becomes -1.</summary>
    public static long FixRound(long a) => WithoutFraction(a < 0 ? a - (Half - 1) : a + Half);

    private static long WithoutFraction(long a) => a - a % One;

    public static int FixFloorToInt(long a) => (int)((a < 0 ? a - CeilOfOne : a) / One);

    public static int FixCeilToInt(long a) => (int)((a < 0 ? a : a + CeilOfOne) / One);

    /// <summary>
    /// Rounds to the nearest integer, and halves away from zero: -1.5 becomes -2, unlike with <see cref="FixRound"/>.
    /// </summary>
    public static int FixRoundToInt(long a) => (int)((a < 0 ? a - Half : a + Half) / One);

    /// <summary>The distance to the next lower integer, also for negative numbers.</summary>
    public static long FixFractionalPart(long f) => f < 0 ? (f % One + One) % One : f % One;
}
