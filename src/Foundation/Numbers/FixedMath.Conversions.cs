using System.Globalization;

namespace Skirmish.Foundation;

public static partial class FixedMath
{
    public static long IntToFix(int v) => v * One;

    public static long LongToFix(long v) => v * One;

    /// <summary>
    /// Rounds to the nearest fixed-point number, and halves to the even one. The multiplication uses single precision.
    /// </summary>
    public static long FloatToFix(float v) => RoundHalfToEven(v * OneF);

    public static long DoubleToFix(double v) => RoundHalfToEven(v * OneD);

    public static long Create(long numerator, long denominator) => FixDiv(numerator, denominator);

    public static long FixToLong(long f) => f / One;

    public static int FixToInt(long f) => (int)(f / One);

    public static float FixToFloat(long f) => (float)(f / OneD);

    public static double FixToDouble(long f) => f / OneD;

    public static long FixRad2Deg(long rad) => rad * 180000000 / Pi;

    public static long FixDeg2Rad(long deg) => deg * Pi / 180000000;

    /// <summary>Formats the number with up to four decimals.</summary>
    public static string FixGetString(long f) =>
        Math.Round(FixToDouble(f), 4, MidpointRounding.AwayFromZero).ToString(CultureInfo.InvariantCulture);

    /// <summary>Parses an integer or decimal number. Ignores digits after the sixth decimal.</summary>
    public static bool TryParse(string? s, out long result)
    {
        result = 0;
        if (s?.Split('.') is not { Length: <= 2 } pieces
            || !long.TryParse(pieces[0], NumberStyles.Integer, CultureInfo.InvariantCulture, out var whole))
            return false;

        var fraction = 0L;
        if (pieces.Length == 2 && !TryParseDecimals(pieces[1], out fraction))
            return false;

        // The sign is taken from the text, because the integer part of "-0.5" is 0.
        result = whole * One + (pieces[0].Contains('-') ? -fraction : fraction);
        return true;
    }

    private static bool TryParseDecimals(string digits, out long fraction) =>
        long.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out fraction)
        && long.TryParse(digits.PadRight(6, '0').AsSpan(0, 6), out fraction);

    // Not Math.Round: for large numbers, adding 0.5 already rounds, and all clients must compute the same.
    private static long RoundHalfToEven(double value)
    {
        var magnitude = Math.Abs(value);
        var whole = Math.Floor(magnitude);
        var rounded = magnitude - whole == 0.5 ? whole + whole % 2 : Math.Floor(magnitude + 0.5);
        return (long)Math.CopySign(rounded, value);
    }
}
