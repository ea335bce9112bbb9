namespace Skirmish.Content;

/// <summary>What the town has to say: letters to whoever is new in it, notices, and lines that run across the hall.</summary>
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
    /// <summary>Comes on this day of a player in town, counted from 1.</summary>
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

    /// <summary>A word in the corner, and its colour.</summary>
    public string Label = "";
    public uint LabelType;
}

public sealed class TownLine
{
    public string Text = "";

    /// <summary>Seconds from one time to the next.</summary>
    public uint Interval = 600;
}
