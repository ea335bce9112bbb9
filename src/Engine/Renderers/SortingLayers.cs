namespace Skirmish.Engine;

/// <summary>What is drawn before what, first of all. Each layer is a number: "Default" is 0, those behind it are below.</summary>
public static class SortingLayers
{
    private static readonly string[] Names =
    [
        "BackGround", "SubGround", "Surface", "Ground", "BatchBack", "Default",
        "BatchFront", "ForeGround", "Screen", "Screen2", "Guide",
    ];

    private static readonly int Default = Array.IndexOf(Names, "Default");

    /// <summary>From here on lies what is to be read, not the world itself.</summary>
    internal static readonly int OverWorld = ValueOf("ForeGround");

    /// <summary>0 for a name that is none.</summary>
    public static int ValueOf(string name) => Math.Max(Array.IndexOf(Names, name), -1) is var at and >= 0 ? at - Default : 0;

    public static string NameOf(int value) => Names[Math.Clamp(value + Default, 0, Names.Length - 1)];
}
