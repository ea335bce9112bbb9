namespace Skirmish.Engine;

/// <summary>The render layers that have a name. Cameras choose what they draw by them.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int UI = 5;

    /// <summary>Drawn by no camera.</summary>
    public const int Hidden = 9;

    public static int Find(string name) => name switch
    {
        "Default" => Default,
        "UI" => UI,
        "Hidden" => Hidden,
        _ => throw new ArgumentException($"There is no layer '{name}'"),
    };
}
