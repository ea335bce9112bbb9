namespace Skirmish.Content;

/// <summary>
/// The version of the files in the data folder. It is only valid for the version of the program that wrote it: after a program
/// update the folder is filled again.
/// </summary>
public static class ResManager
{
    public const string EmptyResVer = "0.0";
    public const string StartResVer = "1.0";

    private static string FilePath => ResUtility.LocalizedDataPath + ResUtility.ResVerName;

    public static string ReadResVer() =>
        Utility.TryReadAllText(FilePath)?.Split(':') is [var version, var code, var resVer]
        && version == Device.Version && code == Device.VersionCode.ToString()
            ? resVer
            : EmptyResVer;

    public static void WriteResVer(string ver) =>
        Utility.TryWriteAllText(FilePath, $"{Device.Version}:{Device.VersionCode}:{ver}");

    /// <summary>The part of the version that clients compare with the server's; 0 if it is invalid.</summary>
    public static ulong GetResVerClient(string? ver) => ReadPart(ver, 0);

    public static ulong GetResVerClient() => GetResVerClient(ReadResVer());

    /// <summary>The part that decides whether a stored replay can be played; 0 if it is invalid.</summary>
    public static ulong GetResVerBattle(string? ver) => ReadPart(ver, 1);

    public static ulong GetResVerBattle() => GetResVerBattle(ReadResVer());

    private static ulong ReadPart(string? ver, int index) =>
        ulong.TryParse(ver?.Split('.').ElementAtOrDefault(index), out var number) ? number : 0;
}
