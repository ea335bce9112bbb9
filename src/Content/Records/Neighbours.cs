namespace Skirmish.Content;

/// <summary>The people of the town, whom the computer plays. Wherever players are listed, they stand among them.</summary>
[AutoCreateSingleton]
[ResourceConfig("global/Neighbours.bin")]
public sealed class Neighbours : ResMetaSingleton<Neighbours>
{
    public Neighbour[] People = [];

    /// <summary>Those that they have founded themselves.</summary>
    public TownClan[] Clans = [];

    /// <summary>Null for everybody else.</summary>
    public Neighbour? Find(string id) => Array.Find(People, neighbour => neighbour.Id == id);
}

public sealed class Neighbour
{
    /// <summary>Has an underscore, which no player's id has.</summary>
    public string Id = "";
    public string Name = "";
    public uint Portrait = 1;
    public uint Level = 1;
    public uint Score;
    public string Sign = "";

    /// <summary>Whom he likes to play.</summary>
    public uint Fighter = 11;

    /// <summary>What he adds to whatever he says, now and then.</summary>
    public string Habit = "";

    /// <summary>The hours at which he is about, also past midnight. Whoever has none is always there.</summary>
    public int From, Until;

    public bool IsAbout(DateTime time) =>
        From == Until || (From < Until ? time.Hour >= From && time.Hour < Until : time.Hour >= From || time.Hour < Until);
}

/// <summary>A clan of neighbours.</summary>
public sealed class TownClan
{
    public string Name = "";
    public string Desc = "";
    public uint Logo;
    public uint Level = 1;

    /// <summary>Whoever joins needs this level.</summary>
    public uint LevelLimit = 1;

    /// <summary>The first one leads it.</summary>
    public string[] Members = [];

    /// <summary>With what it looks for company.</summary>
    public string Post = "";
}
