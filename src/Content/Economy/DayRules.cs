namespace Skirmish.Content;

/// <summary>Decides whether a day on the server is a new day for a player.</summary>
public static class DayRules
{
    /// <summary>
    /// False for the same day. Also false if the date has moved back by one day, which happens when the time zone changes to the west:
    /// daily awards must not be given twice. A last date that is further ahead comes from a wrong clock, and is ignored.
    /// </summary>
    public static bool IsNew(DateOnly today, DateOnly last) => today.DayNumber - last.DayNumber is not (0 or -1);

    public static bool IsNew(DateTime now, DateTime last) => IsNew(DateOnly.FromDateTime(now), DateOnly.FromDateTime(last));
}
