namespace Skirmish.Client;

/// <summary>The settings of a player without an account, and random names for bots.</summary>
public sealed class LocalSetup : IBattleSetup
{
    private readonly Queue<string> _names;

    /// <summary>The same seed always creates the same names; 0 uses a random one.</summary>
    public LocalSetup(uint seed = 0)
    {
        // The list ends at the first period.
        var names = ResUtility.ReadAssetText("txtres/RandomName.bin").Split('.')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        (seed == 0 ? Random.Shared : new((int)seed)).Shuffle(names);
        _names = new(names);
    }

    public string UserId => "Player";
    public string UserName => Texts.Get("Battle_You");

    public int Setting(Msg.SETTYPE type) => 0;

    /// <summary>Returns each name once before repeating any.</summary>
    public string RandomName()
    {
        if (!_names.TryDequeue(out var name))
            return Texts.Get("Computer");
        _names.Enqueue(name);
        return name;
    }
}
