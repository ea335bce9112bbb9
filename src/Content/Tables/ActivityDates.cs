namespace Skirmish.Content;

/// <summary>When an activity is shown and when it goes on, by the server's clock; both ends belong to it.</summary>
public readonly record struct ActivityDates(DateTime ShowBegin, DateTime ShowEnd, DateTime Begin, DateTime End)
{
    /// <param name="registered">The day on which the player came first. Where an activity begins with him, its days count from 1.</param>
    /// <param name="returned">When he came back after a long time. What was kept for him is shown for so many days from then on.</param>
    public static ActivityDates Of(Msg.ActivityGroupData group, DateTime registered, DateTime returned)
    {
        return group.Type switch
        {
            Msg.ACTIVITYTYPE.NewPlayer =>
                new(First(group.BeginShowTime), Last(group.EndShowTime), First(group.BeginTime), Last(group.EndTime)),
            Msg.ACTIVITYTYPE.PlayerReturn =>
                new(returned, returned.AddDays(Utility.ToDays(group.EndShowTime)), First(group.BeginTime), Last(group.EndTime)),
            _ => new(
                Utility.ToDate(group.BeginShowTime), Utility.ToDate(group.EndShowTime),
                Utility.ToDate(group.BeginTime), Utility.ToDate(group.EndTime)),
        };

        DateTime First(string day) => registered.Date.AddDays(Utility.ToDays(day) - 1);
        DateTime Last(string day) => First(day).AddSeconds(86399);
    }

    public bool IsShown(DateTime now) => now >= ShowBegin && now <= ShowEnd;
    public bool IsOn(DateTime now) => now >= Begin && now <= End;
}
