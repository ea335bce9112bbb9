namespace Skirmish.Content;

/// <summary>
/// Messages from the server: mails to new players, notices at login, and announcements that scroll across the lobby's main screen.
/// </summary>
[AutoCreateSingleton]
[ResourceConfig("global/TownPaper.bin")]
public sealed class TownPaper : ResMetaSingleton<TownPaper>
{
    public TownLetter[] Letters = [];
    public TownNotice[] Notices = [];
    public TownLine[] Lines = [];
}

public sealed class TownLetter
{
    /// <summary>The day on which the player gets the mail. Their first day is 1.</summary>
    public uint Day = 1;
    public string Title = "";
    public string Content = "";
    public TownGift[] Gifts = [];
}

public sealed class TownGift
{
    public Msg.ITEMTYPE Type;
    public int[] Para = [];
}

public sealed class TownNotice
{
    public uint Id;
    public string Title = "";
    public string Content = "";

    /// <summary>The label in the corner, and its colour.</summary>
    public string Label = "";
    public uint LabelType;
}

public sealed class TownLine
{
    public string Text = "";

    /// <summary>Seconds from one start to the next.</summary>
    public uint Interval = 600;
}
