namespace Skirmish.Content;

/// <summary>When an activity is shown and when it is active, by the server's clock. Both ends are inclusive.</summary>
public readonly record struct ActivityDates(DateTime ShowBegin, DateTime ShowEnd, DateTime Begin, DateTime End)
{
    /// <param name="registered">
    /// The player's registration date. The days of an activity for new players are counted from it, starting with 1.
    /// </param>
    /// <param name="returned">
    /// When the player returned after a long absence. Activities for returned players are shown for a number of days from then on.
    /// </param>
    public static ActivityDates Of(Msg.ActivityGroupData group, DateTime registered, DateTime returned)
    {
        return group.Type switch
        {
            Msg.ACTIVITYTYPE.NewPlayer =>
                new(StartOf(group.BeginShowTime), EndOf(group.EndShowTime), StartOf(group.BeginTime), EndOf(group.EndTime)),
            Msg.ACTIVITYTYPE.PlayerReturn =>
                new(
                    returned, returned.AddDays(Utility.ToFractionalDays(group.EndShowTime)),
                    StartOf(group.BeginTime), EndOf(group.EndTime)),
            _ => new(
                Utility.ToDate(group.BeginShowTime), Utility.ToDate(group.EndShowTime),
                Utility.ToDate(group.BeginTime), Utility.ToDate(group.EndTime)),
        };

        DateTime StartOf(string day) => registered.Date.AddDays(Utility.ToDays(day) - 1);
        DateTime EndOf(string day) => StartOf(day).AddSeconds(86399);
    }

    public bool IsShown(DateTime now) => now >= ShowBegin && now <= ShowEnd;
    public bool IsOn(DateTime now) => now >= Begin && now <= End;
}
