using System.Text.Json;

namespace Skirmish.Engine;

public sealed partial class ResourceManager
{
    private static readonly Dictionary<string, AssetBundle?> AbDict = [];

    // The dependencies of each bundle.
    private static Dictionary<string, string[]> _manifest = [];

    public static string AssetBundleRootPath => Utility.PersistentDataPath + "/ab/";

    public static string BinaryRootPath => Utility.PersistentDataPath + "/Bin/";

    /// <summary>Always 1. Setting it has no effect.</summary>
    public static long ResVersoin { get => 1; set { } }

    public static long StreamResVersoin => 1;

    /// <summary>
    /// Loads a bundle and its dependencies. The path is relative to the bundle folder. Returns null if the file is missing or
    /// damaged. This result is cached too.
    /// </summary>
    public static AssetBundle? LoadAssetBundle(string abPath)
    {
        if (AbDict.TryGetValue(abPath, out var cached))
            return cached;

        // Added before loading the dependencies, so that circular dependencies do not cause an endless recursion.
        AbDict[abPath] = null;
        if (Utility.PathBelow(AssetBundleRootPath, abPath) is not { } path || !File.Exists(path))
            return null;
        foreach (var dependency in _manifest.GetValueOrDefault(abPath, []))
            LoadAssetBundle(dependency);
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
