namespace Skirmish.Content;

/// <summary>The neighbours: players whom the server simulates. They are included in all lists of players.</summary>
[AutoCreateSingleton]
[ResourceConfig("global/Neighbours.bin")]
public sealed class Neighbours : ResMetaSingleton<Neighbours>
{
    public Neighbour[] People = [];

    /// <summary>Clans that neighbours have founded.</summary>
    public NeighbourClan[] Clans = [];

    /// <summary>Returns null if the player is not a neighbour.</summary>
    public Neighbour? Find(string id) => Array.Find(People, neighbour => neighbour.Id == id);
}

public sealed class Neighbour
{
    /// <summary>Contains an underscore, unlike the IDs of real players.</summary>
    public string Id = "";
    public string Name = "";
    public uint Portrait = 1;
    public uint Level = 1;
    public uint Score;
    public string Sign = "";

    /// <summary>The fighter that the neighbour usually plays.</summary>
    public uint Fighter = 11;

    /// <summary>A phrase that the neighbour sometimes adds to a message.</summary>
    public string Habit = "";

    /// <summary>
    /// The hours between which the neighbour is online, which may include midnight. If both are equal, the neighbour is always
    /// online.
    /// </summary>
    public int From, Until;

    public bool IsOnline(DateTime time) =>
        From == Until || (From < Until ? time.Hour >= From && time.Hour < Until : time.Hour >= From || time.Hour < Until);
}

/// <summary>A clan of neighbours.</summary>
public sealed class NeighbourClan
{
    public string Name = "";
    public string Desc = "";
    public uint Logo;
    public uint Level = 1;

    /// <summary>Minimum level of new members.</summary>
    public uint LevelLimit = 1;

    /// <summary>The first one is the captain.</summary>
    public string[] Members = [];

    /// <summary>The text of the post with which the clan looks for members.</summary>
    public string Post = "";
}
