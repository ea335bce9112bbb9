namespace Skirmish.Client;

/// <summary>What the program was asked to do, as <c>--name value</c>.</summary>
public sealed record StartOptions
{
    /// <summary>A showcase scene to open instead of the game, or "list".</summary>
    public string? Scene { get; private init; }

    /// <summary>The picture file to save after so many frames, drawn off-screen.</summary>
    public string? Shot { get; private init; }

    public int Frames { get; private init; } = 1;

    /// <summary>Saves a picture every so many frames on the way too, numbered. 0 for only the last one.</summary>
    public int Every { get; private init; }

    /// <summary>The number of the first battle: the same number, the same battle. 0 for any.</summary>
    public uint Seed { get; private init; }

    /// <summary>The map to play on, which also says by which rules. The usual one when it isn't given.</summary>
    public uint Map { get; private init; } = LocalBattle.UsualMap;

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
                "--scene" when value != "" => options with { Scene = value },
                "--shot" when value != "" => options with { Shot = value },
                "--frames" when int.TryParse(value, out var frames) && frames > 0 => options with { Frames = frames },
                "--every" when int.TryParse(value, out var every) && every > 0 => options with { Every = every },
                "--seed" when uint.TryParse(value, out var seed) => options with { Seed = seed },
                "--map" when uint.TryParse(value, out var map) => options with { Map = map },
                "--templates" => options with { Templates = value },
                _ => null,
            };
        }
        return options;
    }
}
