using System.Globalization;

namespace Skirmish.Foundation;

public static partial class Utility
{
    /// <summary>How players of this system's language expect dates and times to be written.</summary>
    public static CultureInfo CurrentCulture { get; } =
        CultureInfo.GetCultureInfo(Device.LanguageCode is 6 or 40 or 41 ? "zh-CN" : "en-US");

    /// <summary>
    /// Reads <c>yyyy-MM-dd HH:mm:ss</c>, also without leading zeros. Every other text is the present moment, so that a window
    /// that nobody can read neither hides a thing for good nor sells it for ever.
    /// </summary>
    public static DateTime ToDate(string str)
    {
        // Everything on sale is asked once a second: nothing is left to collect.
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

    /// <summary>0 for everything that is no positive number.</summary>
    public static int ToDays(string str) => int.TryParse(str, CultureInfo.InvariantCulture, out var days) ? Math.Max(0, days) : 0;
}
