using System.Text.Json;

namespace Skirmish.Engine;

public sealed partial class ResourceManager
{
    private static readonly Dictionary<string, AssetBundle?> AbDict = [];

    // The bundles that each bundle needs.
    private static Dictionary<string, string[]> _manifest = [];

    public static string AssetBundleRootPath => Utility.PersistentDataPath + "/ab/";

    public static string BinaryRootPath => Utility.PersistentDataPath + "/Bin/";

    /// <summary>Always 1: what is written to it has no effect.</summary>
    public static long ResVersoin { get => 1; set { } }

    public static long StreamResVersoin => 1;

    /// <summary>
    /// The bundle at this path below the bundles' folder, after those it needs. Null if it is missing or damaged, and then for as
    /// long as the program runs.
    /// </summary>
    public static AssetBundle? LoadAssetBundle(string abPath)
    {
        if (AbDict.TryGetValue(abPath, out var known))
            return known;

        // Noted before its needs are looked at, so that two that need each other come to an end.
        AbDict[abPath] = null;
        if (Utility.PathBelow(AssetBundleRootPath, abPath) is not { } path || !File.Exists(path))
            return null;
        foreach (var needed in _manifest.GetValueOrDefault(abPath, []))
            LoadAssetBundle(needed);
        return AbDict[abPath] = ReadBundle(path);
    }

    protected override void Initialize()
    {
        var path = AssetBundleRootPath + "ab";
        if (!File.Exists(path) || ReadBundle(path)?.Read("AssetBundleManifest") is not { } manifest)
            return;
        try
        {
            _manifest = JsonSerializer.Deserialize<Dictionary<string, string[]>>(manifest) ?? [];
        }
        catch (JsonException e)
        {
            Log.Exception(e, "The manifest of the bundles");
        }
    }

    private static AssetBundle? ReadBundle(string path)
    {
        try
        {
            return AssetBundle.LoadFromFile(path);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Exception(e, path);
            return null;
        }
    }
}
