namespace Skirmish.Foundation;

/// <summary>
/// Fixed-point numbers: a plain <c>long</c> that counts millionths, so 1.5 is 1500000.
/// Everything here is integer arithmetic that wraps on overflow and truncates toward zero. Every client must come to the
/// same bits, so the order of multiplications and divisions may not change, however odd a result looks.
/// A division by zero gives 0: a mistake in the content must not end a logical frame half-way.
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

    // The largest number that can be multiplied by One with room to spare.
    private const long MaxDividend = 4611686018427;

    /// <summary>a / b for any two numbers: 0 for b = 0, and no exception where the quotient overflows.</summary>
    public static long Quotient(long a, long b) => IsZeroOrMinusOne(b) ? a * b : a / b;

    /// <summary>a % b for any two numbers, 0 for b = 0. The sign is that of a.</summary>
    public static long Remainder(long a, long b) => IsZeroOrMinusOne(b) ? 0 : a % b;

    // The two divisors that a processor may refuse; for both, the product is the quotient that we want.
    private static bool IsZeroOrMinusOne(long b) => (ulong)(b + 1) <= 1;

    public static long FixMul(long a, long b) => a * b / One;

    /// <summary>As <see cref="FixMul"/>, for products beyond nine million: only a result that does not fit overflows.</summary>
    public static long FixMulSafe(long a, long b)
    {
        if (a == 0 || b == 0)
            return 0;

        if (Quotient(a, b) == 0)
            (a, b) = (b, a);

        return a / One * b + a % One * b / One;
    }

    public static long FixDiv(long a, long b) => Quotient(a * One, b);

    /// <summary>As <see cref="FixDiv"/>, for dividends beyond four million.</summary>
    public static long FixDivSafe(long a, long b)
    {
        if (a is >= -MaxDividend and <= MaxDividend)
            return FixDiv(a, b);

        if (a < 0 || b > MaxDividend)
            return Quotient(a, b / One);

        return Quotient(a, b) * One + Quotient(Remainder(a, b) * One, b);
    }

    public static long FixInv(long v) => Quotient(One * One, v);

    /// <summary>The remainder that is never negative for a positive b.</summary>
    public static long FixMod(long a, long b)
    {
        var rest = Remainder(a, b);
        return rest < 0 ? rest + b : rest;
    }

    public static long FixSquare(long a) => a * a / One;

    /// <summary>The square without the division, for comparing lengths.</summary>
    public static long FastSquare(long a) => a * a;

    public static long Abs(long a) => a < 0 ? -a : a;

    public static long Min(long a, long b) => a <= b ? a : b;

    public static long Max(long a, long b) => a >= b ? a : b;

    /// <summary>The lower bound wins where the bounds are crossed.</summary>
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

    /// <summary>Wraps a value into [offset, offset + length).</summary>
    public static long Repeat(long v, long length, long offset)
    {
        var rest = v - offset;
        if (rest < 0)
            rest -= length * (Quotient(rest, length) - 1);

        return offset + Remainder(rest, length);
    }

    public static long FixFloor(long a) => WithoutFraction(a < 0 ? a - CeilOfOne : a);

    public static long FixCeil(long a) => WithoutFraction(a < 0 ? a : a + CeilOfOne);

    /// <summary>To the nearest whole number, exact halves upward: -1.5 gives -1.</summary>
    public static long FixRound(long a) => WithoutFraction(a < 0 ? a - (Half - 1) : a + Half);

    private static long WithoutFraction(long a) => a - a % One;

    public static int FixFloorToInt(long a) => (int)((a < 0 ? a - CeilOfOne : a) / One);

    public static int FixCeilToInt(long a) => (int)((a < 0 ? a : a + CeilOfOne) / One);

    /// <summary>To the nearest whole number, exact halves away from zero: -1.5 gives -2, unlike <see cref="FixRound"/>.</summary>
    public static int FixRoundToInt(long a) => (int)((a < 0 ? a - Half : a + Half) / One);

    /// <summary>The distance to the next whole number below, also for negative numbers.</summary>
    public static long FixFractionalPart(long f) => f < 0 ? (f % One + One) % One : f % One;
}
