namespace Skirmish.Content;

// Content that repeats: the rows of a table are used in turn.
public static partial class Tables
{
    /// <summary>The chests for the tasks of a day or a week.</summary>
    public static IReadOnlyList<Msg.TaskBox> GetTaskBoxes(Msg.TASKBOXTYPE type) => type switch
    {
        Msg.TASKBOXTYPE.Day => CommonCfgInfo.DayTaskBox,
        Msg.TASKBOXTYPE.Week => CommonCfgInfo.WeekTaskBox,
        _ => [],
    };

    public static Msg.WeekLoginAwardData? GetWeekLoginAward(uint week) =>
        WeekLoginAwards.Datas is { Count: > 0 } rows ? rows.FirstOrDefault(row => row.Week == week % rows.Count + 1) : null;

    public static Msg.MonthLoginAwardData? GetMonthLoginAward(uint month) =>
        MonthLoginAwards.Datas is { Count: > 0 } rows ? rows[(int)(month % rows.Count)] : null;

    /// <summary>The challenge that is open in a week, which costs tickets.</summary>
    public static Msg.PVPMODE GetWeekChallengeMode(uint week) =>
        CommonCfgInfo.WeekChallengeMode is { Count: > 0 } modes ? modes[(int)(week % modes.Count)] : Msg.PVPMODE.ModeMax;
}
