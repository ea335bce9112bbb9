using System.Globalization;

namespace Skirmish.Foundation;

public static partial class Utility
{
    /// <summary>The culture for displaying dates and times, based on the system's language.</summary>
    public static CultureInfo CurrentCulture { get; } =
        CultureInfo.GetCultureInfo(Device.LanguageCode is 6 or 40 or 41 ? "zh-CN" : "en-US");

    /// <summary>
    /// Parses <c>yyyy-MM-dd HH:mm:ss</c>, with or without leading zeros. Returns the current time for invalid text, so that a typo
    /// in an offer's dates cannot make it available forever.
    /// </summary>
    public static DateTime ToDate(string str)
    {
        // Avoids allocations, because it is called for every offer once per second.
        Span<int> numbers = stackalloc int[6];
        Span<Range> parts = stackalloc Range[numbers.Length + 1];
        if (str.AsSpan().SplitAny(parts, "- :") != numbers.Length)
            return DateTime.Now;

        for (var i = 0; i < numbers.Length; i++)
        {
            if (!int.TryParse(str.AsSpan(parts[i]), CultureInfo.InvariantCulture, out numbers[i]))
                return DateTime.Now;
        }

        try
        {
            return new DateTime(numbers[0], numbers[1], numbers[2], numbers[3], numbers[4], numbers[5]);
        }
        catch (ArgumentOutOfRangeException)
        {
            return DateTime.Now;
        }
    }

    /// <summary>Returns 0 if the text is not a positive number.</summary>
    public static int ToDays(string str) => int.TryParse(str, CultureInfo.InvariantCulture, out var days) ? Math.Max(0, days) : 0;

    /// <inheritdoc cref="ToDays"/>
    public static double ToFractionalDays(string str) =>
        decimal.TryParse(str, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var days) ? (double)days : 0;
}
