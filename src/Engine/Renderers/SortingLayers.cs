namespace Skirmish.Engine;

/// <summary>Named layers that determine the drawing order. "Default" is 0, and layers behind it are negative.</summary>
public static class SortingLayers
{
    private static readonly string[] Names =
    [
        "BackGround", "SubGround", "Surface", "Ground", "BatchBack", "Default",
        "BatchFront", "ForeGround", "Screen", "Screen2", "Guide",
    ];

    private static readonly int Default = Array.IndexOf(Names, "Default");

    /// <summary>The first layer that does not belong to the game world, but contains text and bars above it.</summary>
    internal static readonly int OverWorld = ValueOf("ForeGround");

    /// <summary>Returns 0 for an unknown name.</summary>
    public static int ValueOf(string name) => Math.Max(Array.IndexOf(Names, name), -1) is var index and >= 0 ? index - Default : 0;

    public static string NameOf(int value) => Names[Math.Clamp(value + Default, 0, Names.Length - 1)];
}
