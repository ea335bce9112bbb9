namespace Skirmish.Client;

/// <summary>When something is open each day, maybe over midnight. Both ends are still closed.</summary>
public readonly record struct OpeningHours(TimeSpan From, TimeSpan To)
{
    private static readonly TimeSpan Day = TimeSpan.FromDays(1);

    /// <param name="from">Of these dates only the time of day counts.</param>
    public OpeningHours(DateTime from, DateTime to) : this(from.TimeOfDay, to.TimeOfDay) { }

    public static OpeningHours WholeDay { get; } = new(TimeSpan.Zero, new(23, 59, 59));

    public bool IsWholeDay => To - From >= WholeDay.To;

    public bool IsOpen(TimeSpan now) =>
        IsWholeDay || (From < To ? now > From && now < To : From > To && (now > From || now < To));

    /// <summary>Until it closes, or opens again.</summary>
    public TimeSpan UntilChange(TimeSpan now)
    {
        var change = IsOpen(now) ? To : From;
        return change > now ? change - now : change - now + Day;
    }
}
