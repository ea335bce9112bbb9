using System.Text.Json;

namespace Skirmish.Engine;

/// <summary>A skeleton from the packaged files. It is loaded on first use.</summary>
public sealed class SkeletonDataAsset(string key) : EngineObject
{
    private SkeletonData? _data;
    private bool _read;

    /// <summary>Returns null if the file does not exist.</summary>
    public static SkeletonDataAsset? Load(string key) =>
        Package.Find($"rigs/{key}") is null ? null : new SkeletonDataAsset(key) { ObjectName = key };

    /// <summary>Returns null and logs an error if the file is invalid.</summary>
    public SkeletonData? GetSkeletonData()
    {
        if (_read)
            return _data;
        _read = true;
        try
        {
            _data = SkeletonReader.Read(key, ReadFile, AssetStore.Load<Texture>);
        }
        catch (Exception e)
        {
            Log.Error($"The rig {key} is damaged: {e.Message}");
        }
        return _data;
    }

    private protected override void FreeResources() => _data = null;

    private static JsonElement ReadFile(string key) => JsonSerializer.Deserialize<JsonElement>(
        Package.ReadText($"rigs/{key}") ?? throw new FormatException($"there is no rig {key}"));
}
