namespace Skirmish.Content;

/// <summary>
/// Messages from the server: mails to new players, notices at login, and announcements that scroll across the lobby's main screen.
/// </summary>
[AutoCreateSingleton]
[ResourceConfig("global/TownPaper.bin")]
public sealed class TownPaper : ResMetaSingleton<TownPaper>
{
    public ServerMail[] Letters = [];
    public LoginNotice[] Notices = [];
    public Announcement[] Lines = [];
}

public sealed class ServerMail
{
    /// <summary>The day on which the player gets the mail. Their first day is 1.</summary>
    public uint Day = 1;
    public string Title = "";
    public string Content = "";
    public MailAward[] Gifts = [];
}

public sealed class MailAward
{
    public Msg.ITEMTYPE Type;
    public int[] Para = [];
}

public sealed class LoginNotice
{
    public uint Id;
    public string Title = "";
    public string Content = "";

    /// <summary>The label in the corner, and its colour.</summary>
    public string Label = "";
    public uint LabelType;
}

public sealed class Announcement
{
    public string Text = "";

    /// <summary>Seconds from one start to the next.</summary>
    public uint Interval = 600;
}
