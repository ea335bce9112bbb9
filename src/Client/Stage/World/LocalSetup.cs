namespace Skirmish.Client;

/// <summary>Whoever plays on this machine without an account, among computers with names of their own.</summary>
public sealed class LocalSetup : IBattleSetup
{
    private readonly Queue<string> _names;

    /// <summary>The same number gives the same names in the same order; 0 takes any.</summary>
    public LocalSetup(uint seed = 0)
    {
        // A point ends the list.
        var names = ResUtility.ReadAssetText("txtres/RandomName.bin").Split('.')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        (seed == 0 ? Random.Shared : new((int)seed)).Shuffle(names);
        _names = new(names);
    }

    public string UserId => "Player";
    public string UserName => Texts.Get("Battle_You");

    public int Setting(Msg.SETTYPE type) => 0;

    /// <summary>Each comes again only when all others were used.</summary>
    public string RandomName()
    {
        if (!_names.TryDequeue(out var name))
            return Texts.Get("Computer");
        _names.Enqueue(name);
        return name;
    }
}
