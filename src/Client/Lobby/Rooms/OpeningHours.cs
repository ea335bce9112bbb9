namespace Skirmish.Client;

/// <summary>Daily opening hours, which may span midnight. The start and end times are exclusive.</summary>
public readonly record struct OpeningHours(TimeSpan From, TimeSpan To)
{
    private static readonly TimeSpan Day = TimeSpan.FromDays(1);

    /// <param name="from">Only the time of day is used, of both dates.</param>
    public OpeningHours(DateTime from, DateTime to) : this(from.TimeOfDay, to.TimeOfDay) { }

    public static OpeningHours WholeDay { get; } = new(TimeSpan.Zero, new(23, 59, 59));

    public bool IsWholeDay => To - From >= WholeDay.To;

    public bool IsNever => From == To;

    public bool IsOpen(TimeSpan now) =>
        IsWholeDay || (From < To ? now > From && now < To : From > To && (now > From || now < To));

    /// <summary>Time until it closes, or until it opens if it is closed.</summary>
    public TimeSpan UntilChange(TimeSpan now)
    {
        var change = IsOpen(now) ? To : From;
        return change > now ? change - now : change - now + Day;
    }
}
