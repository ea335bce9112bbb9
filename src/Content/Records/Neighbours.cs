namespace Skirmish.Content;

/// <summary>The people of the town, whom the computer plays. Wherever players are listed, they stand among them.</summary>
[AutoCreateSingleton]
[ResourceConfig("global/Neighbours.bin")]
public sealed class Neighbours : ResMetaSingleton<Neighbours>
{
    public Neighbour[] People = [];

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
}
