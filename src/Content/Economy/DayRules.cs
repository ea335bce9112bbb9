namespace Skirmish.Content;

/// <summary>When a day of the server is a new one for somebody who was there on another.</summary>
public static class DayRules
{
    /// <summary>
    /// Whoever travels west lives an evening twice, and gets nothing twice. A clock that was wrong by more than that doesn't count.
    /// </summary>
    public static bool IsNew(DateOnly today, DateOnly last) => today.DayNumber - last.DayNumber is not (0 or -1);

    public static bool IsNew(DateTime now, DateTime last) => IsNew(DateOnly.FromDateTime(now), DateOnly.FromDateTime(last));
}
