namespace Skirmish.Client;

/// <summary>What the program was asked to do, as <c>--name value</c>.</summary>
public sealed record StartOptions
{
    /// <summary>A showcase scene to open instead of the game, or "list".</summary>
    public string? Scene { get; private init; }

    /// <summary>The picture file to save after so many frames, drawn off-screen.</summary>
    public string? Shot { get; private init; }

    public int Frames { get; private init; } = 1;

    /// <summary>Null when the arguments make no sense.</summary>
    public static StartOptions? Read(string[] args)
    {
        var options = new StartOptions();
        for (var i = 0; i < args.Length; i += 2)
        {
            var value = i + 1 < args.Length ? args[i + 1] : null;
            options = (args[i], value) switch
            {
                ("--scene", not null) => options with { Scene = value },
                ("--shot", not null) => options with { Shot = value },
                ("--frames", not null) when int.TryParse(value, out var frames) && frames > 0 => options with { Frames = frames },
                _ => null,
            };
            if (options is null)
                return null;
        }
        return options;
    }
}
