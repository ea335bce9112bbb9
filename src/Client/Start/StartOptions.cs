using Skirmish.Backend;

namespace Skirmish.Client;

/// <summary>The command line options, as <c>--name value</c>.</summary>
public sealed record StartOptions
{
    public const string Usage = "Options: --seed <number>, --map <number>, --role <number>, --scene <name>|list, --shot <file.png>, "
        + "--frames <count>, --every <count>, --gallery <folder>, --templates [class], --server <line>, --open, --as <name>, --visit, "
        + "--give-back <name>\n"
        + "If an invitation is not accepted, it is from an older version. Your friend's game prints a new one when it starts.";

    /// <summary>The showcase scene or the screen to open instead of the game, or "list".</summary>
    public string? Scene { get; private init; }

    /// <summary>The file to save a picture to, after <see cref="Frames"/> frames. Rendered off-screen.</summary>
    public string? Shot { get; private init; }

    public int Frames { get; private init; } = 1;

    /// <summary>Also saves a numbered picture every so many frames. 0 for only the last one.</summary>
    public int Every { get; private init; }

    /// <summary>The seed of the offline battles: the same seed gives the same battles. 0 for a random one.</summary>
    public uint Seed { get; private init; }

    /// <summary>The map to play on, which also determines the game mode.</summary>
    public uint Map { get; private init; } = LocalBattle.DefaultMap;

    /// <summary>False if an option asks for anything else than the normal game.</summary>
    public bool IsGame { get; private init; } = true;

    /// <summary>Only pictures are saved, and no window opens.</summary>
    public bool IsPicture => (Shot ?? Gallery) != null;

    /// <summary>The server to connect to, from a friend's invitation or the packaged settings. Null for the built-in one.</summary>
    public ServerAddress? Server { get; private init; } = ServerAddress.Parse(AppUtil.GetServerUrlPort());

    /// <summary>Friends in the same network may connect to the built-in server.</summary>
    public bool IsOpenToFriends { get; private init; }

    /// <summary>The name of a player whose account was stolen. They get a new key, and all other logins become invalid.</summary>
    public string? GiveBack { get; private init; }

    /// <summary>The name of another local profile, for a second player on the same machine.</summary>
    public string ProfileName { get; private init; } = "";

    /// <summary>Runs the smoke test, which plays one battle automatically and closes the game.</summary>
    public bool RunsSmokeTest { get; private init; }

    /// <summary>The folder to save a picture of every screen to, each after <see cref="Frames"/> frames.</summary>
    public string? Gallery { get; private init; }

    /// <summary>The player's fighter in offline battles. 0 for a random one.</summary>
    public uint Role { get; private init; }

    /// <summary>The class to print a template for. Empty to check all templates.</summary>
    public string? Templates { get; private init; }

    /// <summary>Returns null if the arguments are invalid.</summary>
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
                "--server" when ServerAddress.Parse(value) is { } server => options with { Server = server },
                "--open" => options with { IsOpenToFriends = true, Server = null },
                "--give-back" when value != "" => options with { GiveBack = value },
                "--as" when value != "" && value.All(char.IsAsciiLetterOrDigit) => options with { ProfileName = value },
                "--visit" => options with { RunsSmokeTest = true },
                "--templates" => options with { Templates = value },
                _ => null,
            };
        }
        return options;
    }
}
