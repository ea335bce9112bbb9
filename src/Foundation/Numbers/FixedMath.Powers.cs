namespace Skirmish.Foundation;

public static partial class FixedMath
{
    private const long MaxExponent = 29852760;

    // Cache, because some logarithms take hundreds of thousands of steps, and the same arguments are used again and again.
    [ThreadStatic]
    private static (long Argument, long Result)[]? _logarithms;

    /// <summary>The square root with a precision of 0.001. 0 for negative numbers.</summary>
    public static long FixSqrt(long a) => IntegerSqrt(a) * SqrtOne;

    /// <summary>The square root, rounded down. 0 for negative numbers.</summary>
    public static long IntegerSqrt(long a)
    {
        if (a <= 0)
            return 0;

        // The floating-point result can be off by one. It is corrected with integers, so that all machines compute the same.
        var root = (ulong)Math.Sqrt(a);
        if (root * root > (ulong)a)
            root--;
        else if ((root + 1) * (root + 1) <= (ulong)a)
            root++;

        return (long)root;
    }

    public static long FixExp(long f)
    {
        if (f > MaxExponent)
            return long.MaxValue;

        if (f < 0)
            return f < -MaxExponent ? 0 : One * One / FixExp(-f);

        return FixMulSafe(ExpOfWhole((int)(f / One)), ExpOfFraction(f % One));
    }

    private static long ExpOfWhole(int exponent)
    {
        var power = One;
        for (var factor = ExpBase; exponent > 0; exponent >>= 1)
        {
            if ((exponent & 1) != 0)
                power = FixMulSafe(power, factor);

            factor = FixMulSafe(factor, factor);
        }

        return power;
    }

    private static long ExpOfFraction(long fraction)
    {
        var sum = One;
        var term = fraction;
        for (var k = 2; term > 0; k++)
        {
            sum += term;
            term = term * fraction / One / k;
        }

        return sum;
    }

    /// <summary>The natural logarithm. <see cref="long.MinValue"/> if the argument is not positive.</summary>
    public static long FixLog(long a)
    {
        if (a <= 0)
            return long.MinValue;

        var cache = _logarithms ??= new (long, long)[256];
        ref var entry = ref cache[(int)((ulong)a * 0x9E3779B97F4A7C15 >> 56)];
        if (entry.Argument != a)
            entry = (a, ComputeLog(a));

        return entry.Result;
    }

    /// <summary>The logarithm of a with base b.</summary>
    public static long FixLog(long a, long b) => FixDiv(FixLog(a), FixLog(b));

    public static long FixPow(long a, long b) => FixExp(FixMul(FixLog(a), b));

    private static long ComputeLog(long a)
    {
        const long upper = 1462118;
        const long lower = 537882;
        const long seriesStart = 735758;

        var log = 0L;
        for (; a >= upper; log += One)
            a = DivideByE(a);

        if (a < lower)
        {
            // Small numbers are scaled with a higher precision.
            var scaled = a * One;
            long product;
            do
            {
                product = scaled * ExpBase;
                scaled = product / One;
                log -= One;
            }
            while (product < lower * One * One);

            a = product / (One * One);
        }

        for (; a < seriesStart; log -= One)
            a = a * ExpBase / One;

        return log - LogSeries(One - a);
    }

    private static long DivideByE(long a) => a <= MaxDividend
        ? a * One / ExpBase
        : a / ExpBase * One + a % ExpBase * One / ExpBase;

    // Sums up d + d²/2 + d³/3 + ... until a term is 0. Takes hundreds of thousands of steps if d is close to -1.
    private static long LogSeries(long d)
    {
        var sum = 0L;
        var power = d;
        for (var k = 1; ; k++)
        {
            var term = (int)power / k;
            if (term == 0)
                return sum;

            sum += term;
            power = power * d / One;
        }
    }
}
