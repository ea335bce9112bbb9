namespace Skirmish.Engine;

/// <summary>Named layers for cameras.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int UI = 5;

    /// <summary>Not drawn by any camera.</summary>
    public const int Hidden = 9;

    public static int Find(string name) => name switch
    {
        "Default" => Default,
        "UI" => UI,
        "Hidden" => Hidden,
        _ => throw new ArgumentException($"There is no layer '{name}'"),
    };
}
