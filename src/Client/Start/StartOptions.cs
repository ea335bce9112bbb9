using Skirmish.Home;

namespace Skirmish.Client;

/// <summary>What the program was asked to do, as <c>--name value</c>.</summary>
public sealed record StartOptions
{
    public const string Usage = "Options: --seed <number>, --map <number>, --role <number>, --scene <name>|list, --shot <file.png>, "
        + "--frames <count>, --every <count>, --gallery <folder>, --templates [class], --server <line>, --open, --as <name>, --visit, "
        + "--give-back <name>\nAn invitation that is not taken is from an older game. Your friend's game prints a new one when it opens.";

    /// <summary>A showcase scene or a screen to open instead of the game, or "list".</summary>
    public string? Scene { get; private init; }

    /// <summary>The picture file to save after so many frames, drawn off-screen.</summary>
    public string? Shot { get; private init; }

    public int Frames { get; private init; } = 1;

    /// <summary>Saves a picture every so many frames on the way too, numbered. 0 for only the last one.</summary>
    public int Every { get; private init; }

    /// <summary>Battles of this machine alone, one after the other. The same number makes the same ones; 0 takes any.</summary>
    public uint Seed { get; private init; }

    /// <summary>The map to play on, which also says by which rules. The usual one when it isn't given.</summary>
    public uint Map { get; private init; } = LocalBattle.DefaultMap;

    /// <summary>Nobody asked for anything else than the game.</summary>
    public bool IsGame { get; private init; } = true;

    /// <summary>Only pictures are wanted, and no window.</summary>
    public bool IsPicture => (Shot ?? Gallery) != null;

    /// <summary>The server of a friend, from the line that he has sent. Without it the game runs a server of its own.</summary>
    public HomeAddress? Server { get; private init; }

    /// <summary>Friends in the same network may connect to this game's server.</summary>
    public bool Open { get; private init; }

    /// <summary>Whose account in this machine's house is in wrong hands: he gets a new key, and nobody else comes in.</summary>
    public string? GiveBack { get; private init; }

    /// <summary>Another player on the same machine.</summary>
    public string As { get; private init; } = "";

    /// <summary>Nobody plays: the computer goes through one battle and leaves.</summary>
    public bool Visit { get; private init; }

    /// <summary>The folder to save a picture of every screen to, each after so many frames.</summary>
    public string? Gallery { get; private init; }

    /// <summary>The role that the player gets, to try one out. 0 for another one each time.</summary>
    public uint Role { get; private init; }

    /// <summary>Check all templates, or print one for this class.</summary>
    public string? Templates { get; private init; }

    /// <summary>Null when the arguments make no sense.</summary>
    public static StartOptions? Read(string[] args)
    {
        StartOptions? options = new();
        for (var i = 0; i < args.Length && options != null; i++)
        {
            var (name, value) = (args[i], "");
            if (i + 1 < args.Length && !args[i + 1].StartsWith("--", StringComparison.Ordinal))
                value = args[++i];
            options = name switch
            {
                "--scene" when value != "" => options with { Scene = value, IsGame = false },
                "--shot" when value != "" => options with { Shot = value, IsGame = false },
                "--frames" when int.TryParse(value, out var frames) && frames > 0 => options with { Frames = frames },
                "--every" when int.TryParse(value, out var every) && every > 0 => options with { Every = every },
                "--seed" when uint.TryParse(value, out var seed) => options with { Seed = seed, IsGame = false },
                "--map" when uint.TryParse(value, out var map) => options with { Map = map, IsGame = false },
                "--gallery" when value != "" => options with { Gallery = value, IsGame = false },
                "--role" when uint.TryParse(value, out var role) => options with { Role = role, IsGame = false },
                "--server" when HomeAddress.Parse(value) is { } server => options with { Server = server },
                "--open" => options with { Open = true },
                "--give-back" when value != "" => options with { GiveBack = value },
                "--as" when value != "" && value.All(char.IsAsciiLetterOrDigit) => options with { As = value },
                "--visit" => options with { Visit = true },
                "--templates" => options with { Templates = value },
                _ => null,
            };
        }
        return options;
    }
}
