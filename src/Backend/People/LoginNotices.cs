namespace Skirmish.Backend;

/// <summary>The notices that all players get at login.</summary>
internal static class LoginNotices
{
    /// <summary>Seconds between two messages of a player in the world chat.</summary>
    public const double ChatInterval = 5;

    public static void Describe(GameServer server, Msg.CSRspLogin login)
    {
        var paper = TownPaper.Instance;
        login.ChatInterval = ChatInterval;
        login.Notice = new() { Data = { paper.Notices.Select(Describe) } };
        login.Marquee = new() { Items = { paper.Lines.Select((announcement, i) => Describe(announcement, (uint)i + 1, server.Now)) } };
    }

    private static Msg.CSDTNotice Describe(LoginNotice notice) => new()
    {
        Id = notice.Id, Title = notice.Title, Content = notice.Content, Label = notice.Label, LabelType = notice.LabelType,
    };

    private static Msg.CSDTMarqueeItem Describe(Announcement announcement, uint id, long now) => new()
    {
        Id = id, Content = announcement.Text, StartTime = now, EndTime = now + Calendar.SecondsPerDay, Frequency = announcement.Interval,
    };
}
