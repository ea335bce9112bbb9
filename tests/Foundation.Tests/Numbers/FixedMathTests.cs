/*
 * Pins down the results of fixed-point arithmetic in which a long of 1000000 stands for 1.
 * Contract lists single calls with their exact results, including overflow, zero divisors and
 * rounding errors, and one test reports the entries that differ. Sine and cosine, parsing and
 * formatting have tests of their own. The expected numbers are what the functions return, not the
 * mathematically exact values, so a more precise algorithm would fail here.
 */
using static Skirmish.Foundation.FixedMath;

namespace Skirmish.Foundation.Tests;

/// <summary>
/// Similar functions round differently, and these differences are part of the contract. FixMul cuts
/// toward zero, so -1 * 0.5 in raw units is 0, while FixFloor goes down to -1000000 for the same
/// -1. FixRound moves halves up, from -1.5 to -1, but FixRoundToInt moves them away from zero, to
/// -2. FloatToFix rounds halves to even. FixSqrt takes the integer root of the raw value and
/// multiplies it by 1000: for 2000000 the root is 1414 and the result 1414000.
/// </summary>
public class FixedMathTests
{
    /// <summary>Results that every client must reproduce exactly.</summary>
    private static readonly (string Call, long Actual, long Expected)[] Contract =
    [
        ("FixMul truncates toward zero", FixMul(-1, 500000), 0),
        ("FixMul(-3, 0.5)", FixMul(-3, 500000), -1),
        ("FixMul wraps", FixMul(5000000000000, 3000000), -3446744073709),
        ("FixMulSafe does not wrap", FixMulSafe(5000000000000, 3000000), 15000000000000),
        ("FixMulSafe, other order", FixMulSafe(3000000, 5000000000000), 15000000000000),
        ("FixDiv(-1, 3)", FixDiv(-1000000, 3000000), -333333),
        ("FixDivSafe of a large dividend", FixDivSafe(9000000000000, 3000000), 3000000000000),
        ("FixDivSafe of a large negative dividend", FixDivSafe(-9000000000000, 3000000), -3000000000000),
        ("FixInv(4)", FixInv(4000000), 250000),
        ("FixMod of a negative number", FixMod(-1000000, 3000000), 2000000),

        ("a zero divisor: FixDiv", FixDiv(One, 0), 0),
        ("a zero divisor: FixInv", FixInv(0), 0),
        ("a zero divisor: FixMod", FixMod(One, 0), 0),
        ("a zero divisor: FixDivSafe", FixDivSafe(-9000000000000, 5), 0),
        ("a zero divisor: Repeat", Repeat(-1, 0, 5), 5),
        ("Quotient that overflows", Quotient(long.MinValue, -1), long.MinValue),
        ("Remainder of the same division", Remainder(long.MinValue, -1), 0),

        ("Abs of the most negative value", Abs(long.MinValue), long.MinValue),
        ("Clamp with crossed bounds", Clamp(5, 10, 0), 10),
        ("FixLerp divides once", FixLerp(1, 2, 500000), 1),
        ("FixLerp past the end", FixLerp(1, 2, 2000000), 2),

        ("FixRound(-0.5)", FixRound(-500000), 0),
        ("FixRound(0.5)", FixRound(500000), 1000000),
        ("FixRound(-1.5)", FixRound(-1500000), -1000000),
        ("FixRoundToInt(-1.5)", FixRoundToInt(-1500000), -2),
        ("FixRoundToInt(2.5)", FixRoundToInt(2500000), 3),
        ("FixCeil below zero", FixCeil(-1), 0),
        ("FixFloor below zero", FixFloor(-1), -1000000),
        ("FixFloorToInt below zero", FixFloorToInt(-1), -1),
        ("FixCeilToInt above zero", FixCeilToInt(1), 1),
        ("FixFractionalPart below zero", FixFractionalPart(-1), 999999),
        ("FixFractionalPart(-1)", FixFractionalPart(-1000000), 0),
        ("Repeat below the range", Repeat(-1, 5000000, 0), 4999999),
        ("Repeat above the range", Repeat(7000000, 2000000, 1000000), 1000000),

        ("FixSqrt(-)", FixSqrt(-5), 0),
        ("FixSqrt(0)", FixSqrt(0), 0),
        ("FixSqrt(raw 1)", FixSqrt(1), 1000),
        ("FixSqrt(raw 999)", FixSqrt(999), 31000),
        ("FixSqrt(1)", FixSqrt(1000000), 1000000),
        ("FixSqrt(2)", FixSqrt(2000000), 1414000),
        ("IntegerSqrt of the largest value", IntegerSqrt(long.MaxValue), 3037000499),
        ("IntegerSqrt just below a square", IntegerSqrt(3037000499L * 3037000499 - 1), 3037000498),

        ("FixExp(0)", FixExp(0), 1000000),
        ("FixExp(1)", FixExp(1000000), 2718282),
        ("FixExp(0.5)", FixExp(500000), 1648719),
        ("FixExp(-1)", FixExp(-1000000), 367879),
        ("FixExp of the largest valid argument", FixExp(29852760), 9223346775920635126),
        ("FixExp of the smallest argument that overflows", FixExp(29852761), long.MaxValue),
        ("FixExp of the most negative value", FixExp(long.MinValue), 0),
        ("FixLog(0)", FixLog(0), long.MinValue),
        ("FixLog(1)", FixLog(1000000), 0),
        ("FixLog(e)", FixLog(2718282), 1000000),
        ("FixLog(2)", FixLog(2000000), 693152),
        ("FixLog(0.5)", FixLog(500000), -693147),
        ("FixLog(raw 1)", FixLog(1), -13815510),
        ("FixLog(8) to base 2", FixLog(8000000, 2000000), 2999978),
        ("FixPow(2, 3)", FixPow(2000000, 3000000), 8000102),

        ("FixAtan2(0, 0)", FixAtan2(0, 0), 0),
        ("FixAtan2(1, 1)", FixAtan2(1000000, 1000000), 789546),
        ("FixAtan2(1, -1)", FixAtan2(1000000, -1000000), 2352046),
        ("FixAtan2(0, -1)", FixAtan2(0, -1000000), 3141592),
        ("FixAtan2 just below the diagonal", FixAtan2(999999, 1000000), 781250),
        ("FixAtan2 almost upright", FixAtan2(1000000, -1), 1570797),
        ("FixAtan2 almost upside down", FixAtan2(-1000000, -1), -1570797),
        ("FixAtan2 just above the diagonal", FixAtan2(1000000, 999999), 789547),
        ("FixAtan(2)", FixAtan(2000000), 1103507),
        ("FixAsin(0.5)", FixAsin(500000), 528077),
        ("FixAsin below -1", FixAsin(-1000001), -1570796),
        ("FixAcos(0)", FixAcos(0), 1570796),
        ("FixAcos below -1", FixAcos(-1000001), 3141592),
        ("FixTan at a quarter turn", FixTan(1570796), 0),

        ("FixRad2Deg(π)", FixRad2Deg(3141592), 180000000),
        ("FixDeg2Rad(90)", FixDeg2Rad(90000000), 1570796),
        ("FloatToFix(0.1)", FloatToFix(0.1f), 100000),
        ("FloatToFix, half to even, up", FloatToFix(1.5e-6f), 2),
        ("FloatToFix, half to even, down", FloatToFix(2.5e-6f), 2),
        ("FloatToFix multiplies in single precision", FloatToFix(123.456789f), 123456784),
        ("DoubleToFix, negative half to even", DoubleToFix(-2.5e-6), -2),
    ];

    /// <summary>
    /// Collects all differing entries before it asserts, so one run shows every changed result with
    /// its name. The calls themselves run when the static table is initialised; one that throws
    /// therefore surfaces as a type initialization error and not as an entry in this list.
    /// </summary>
    [Fact]
    public void All_operations_return_the_specified_results() =>
        Assert.Empty(Contract.Where(c => c.Actual != c.Expected).Select(c => $"{c.Call}: {c.Actual}, not {c.Expected}"));

    /// <summary>
    /// The sine may exceed 1, as 1000004 at a quarter turn shows, and it is not symmetric: 785398
    /// gives 707107 but -785398 gives -707407. The cosine has two valid results. FixCos has errors
    /// of the same kind as the sine, while the values from FixSinCos match the root of 1 - sine²,
    /// cut to thousandths. For 2356194 the square of 707407 is 500424, which leaves 499576 with the
    /// integer root 706, hence -706000 with its sign.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1000004, 1000000)]
    [InlineData(1, 1, 1000004, 1000000)]
    [InlineData(17453, 17453, 999851, 999000)]
    [InlineData(523598, 499999, 866026, 866000)]
    [InlineData(785398, 707107, 707107, 707000)]
    [InlineData(1570796, 1000004, 0, 0)]
    [InlineData(2356194, 707407, -707407, -706000)]
    [InlineData(3141592, -6926, -1000004, -999000)]
    [InlineData(4712388, -1000004, 0, 0)]
    [InlineData(-785398, -707407, 707407, 706000)]
    [InlineData(-1570796, -1000004, -6926, 0)]
    [InlineData(-3141592, 0, -1000004, -1000000)]
    public void Sine_and_cosine_keep_their_rounding_errors(long angle, long sine, long cosineBySeries, long cosineByRoot)
    {
        FixSinCos(angle, out var s, out var c);

        // The sine must be the same from both functions, but the cosines must not be unified: code
        // that switches from one function to the other gets different results.
        Assert.Equal((sine, sine, cosineBySeries, cosineByRoot), (FixSin(angle), s, FixCos(angle), c));
    }

    /// <summary>
    /// Digits after the sixth decimal are cut and not rounded, so 1.1234567 ends in 456. In "-0.5"
    /// the whole part is zero, so the sign has to be taken from the text and not from that number.
    /// A second point, a sign after the point or a point without digits behind it makes the text
    /// invalid, and so do empty and null texts, which must not throw.
    /// </summary>
    [Theory]
    [InlineData("2", 2000000)]
    [InlineData("1.05", 1050000)]
    [InlineData("1.1234567", 1123456)]
    [InlineData("1.123456789012345678", 1123456)]
    [InlineData("-1.5", -1500000)]
    [InlineData("-0.5", -500000)]
    [InlineData("1.2.3", null)]
    [InlineData("1.-5", null)]
    [InlineData("1.", null)]
    [InlineData("one", null)]
    [InlineData("", null)]
    [InlineData(null, null)]
    public void Numbers_are_parsed_and_invalid_texts_rejected(string? text, int? expected)
    {
        Assert.Equal(expected != null, TryParse(text, out var result));
        // A rejected text must leave 0 in the result.
        Assert.Equal(expected ?? 0, result);
    }

    /// <summary>
    /// The raw value -50 is -0.00005, which is rounded away from zero to -0.0001 rather than shown
    /// as zero. Zeros at the end are dropped, and a whole number has no decimal point.
    /// </summary>
    [Fact]
    public void Numbers_are_formatted_with_up_to_four_decimals() =>
        Assert.Equal(["1.5", "-0.0001", "3"], new[] { 1500000, -50, 3000000 }.Select(f => FixGetString(f)));
}
