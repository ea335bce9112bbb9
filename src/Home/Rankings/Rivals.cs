namespace Skirmish.Home;

/// <summary>The neighbours play as well. What they have come to by a day is the same in every house, and moves from day to day.</summary>
internal static class Rivals
{
    private static readonly DateOnly Began = DateOnly.FromDateTime(Tables.DateRankSeason1);

    /// <param name="type">What is ranked.</param>
    public static uint ValueOf(Neighbour neighbour, Msg.RANKTYPE type, DateOnly day)
    {
        var (zeal, days, week) = (ZealOf(neighbour), (uint)Math.Max(0, day.DayNumber - Began.DayNumber), (uint)day.DayNumber % 7 + 1);
        return type switch
        {
            Msg.RANKTYPE.Mmr => ScoreOf(neighbour, day),
            Msg.RANKTYPE.Mvp => neighbour.Level + days / (4 + zeal % 5),
            Msg.RANKTYPE.TotalEscape => neighbour.Level / 2 + days / (12 + zeal % 7),
            Msg.RANKTYPE.Achievement => neighbour.Level + days / (9 + zeal % 5),
            Msg.RANKTYPE.Escape => week * (zeal % 5) / 4,
            Msg.RANKTYPE.Pve => 200 * (zeal % 8) + 40 * week,
            _ => 0,
        };
    }

    public static SeasonDeeds DeedsIn(Neighbour neighbour, uint season)
    {
        var zeal = ZealOf(neighbour) * season;
        var battles = 20 + neighbour.Level + zeal % 17;
        return new() { Battles = battles, Kills = battles * (2 + zeal % 3), Assists = battles * (1 + zeal % 4) };
    }

    // Everybody climbs until the season ends, with good days and bad ones.
    private static uint ScoreOf(Neighbour neighbour, DateOnly day)
    {
        var climbed = neighbour.Score * (60 + 40 * day.Day / DateTime.DaysInMonth(day.Year, day.Month)) / 100;
        var luck = (ZealOf(neighbour) * 31 + day.DayNumber * 17) % 61 - 30;
        return (uint)Math.Max(0, climbed + luck);
    }

    private static uint ZealOf(Neighbour neighbour) => (uint)neighbour.Id.Sum(letter => letter);
}
