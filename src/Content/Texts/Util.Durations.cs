namespace Skirmish.Content;

/// <summary>Helpers of the lobby's screens, for times, player texts, prices and awards.</summary>
public static partial class Util
{
    /// <summary>Minutes and seconds: "07:05".</summary>
    public static string ToClock(int sec) => $"{sec / 60:00}:{sec % 60:00}";

    /// <summary>Formats a time span like the other overload. A negative one counts as 0.</summary>
    public static string TimeToString(TimeSpan time, int maxPart, bool bSimple) =>
        TimeToString((uint)Math.Max(0, time.TotalSeconds), maxPart, bSimple);

    /// <summary>
    /// Formats a duration, beginning with its largest unit, with at most <paramref name="maxPart"/> units in the current language.
    /// The simple form is a clock (<c>25:01:01</c>) in languages that use one.
    /// </summary>
    public static string TimeToString(uint sec, int maxPart, bool bSimple)
    {
        var minutes = sec / 60 % 60;
        var seconds = sec % 60;
        if (bSimple && maxPart >= 2 && Texts.Language == "Japanese")
            return maxPart == 2 ? $"{sec / 3600}:{minutes:D2}" : $"{sec / 3600}:{minutes:D2}:{seconds:D2}";

        ReadOnlySpan<(uint Count, string Unit)> parts =
            [(sec / 86400, "Day"), (sec / 3600 % 24, "Hour"), (minutes, "Minute"), (seconds, "Second")];
        while (parts.Length > 1 && parts[0].Count == 0)
            parts = parts[1..];

        var text = "";
        foreach (var (count, unit) in parts[..Math.Clamp(maxPart, 1, parts.Length)])
            text += count + Texts.Get(unit);
        return text.TrimEnd();
    }
}
