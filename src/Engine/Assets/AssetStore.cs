namespace Skirmish.Engine;

/// <summary>
/// Loads packaged assets by type and key. A key is a case-sensitive path without the file extension. Assets are cached with weak
/// references. Missing ones return null, and are searched again the next time. Only missing icons and sounds of the game are replaced by a
/// placeholder.
/// </summary>
public static class AssetStore
{
    // The loader for each type. Derived types use the same loader.
    private static readonly (Type Type, Func<Type, string, object?> Load)[] Loaders =
    [
        (typeof(SceneNode), (_, key) => TemplateLoader.Load(key)),
        (typeof(TemplateStyles), (_, key) => new TemplateStyles(TemplateFile.Read(key))),
        (typeof(Texture), (_, key) => LoadTexture(key)),
        (typeof(Sprite), (_, key) => LoadSprite(key)),
        (typeof(SoundClip), (_, key) => LoadSound(key)),
        (typeof(Material), (_, key) => Load<Texture>(key) is { } texture ? new Material(texture: texture) : null),
        (typeof(SkeletonDataAsset), (_, key) => SkeletonDataAsset.Load(key)),
        (typeof(DataAsset), (type, key) => JsonRecord.Read(type, Package.ReadText("data/" + key))),
        (typeof(string), (_, key) => Package.ReadText("data/" + key)),
        (typeof(byte[]), (_, key) => Package.ReadBytes("data/" + key)),
    ];

    private static readonly Dictionary<(Type, string), WeakReference> Loaded = [];

    public static T? Load<T>(string? key) where T : class => Load(typeof(T), key) as T;

    public static object? Load(Type type, string? key)
    {
        if (string.IsNullOrEmpty(key))
            return null;
        if (Loaded.GetValueOrDefault((type, key))?.Target is { } cached && !EngineObject.IsDestroyed(cached))
            return cached;

        var asset = Loaders.First(loader => loader.Type.IsAssignableFrom(type)).Load(type, key);
        if (asset != null)
            Loaded[(type, key)] = new(asset);
        return asset;
    }

    /// <summary>Clears the cache, so that changed files are loaded again.</summary>
    public static void ClearCache() => Loaded.Clear();

    private static Texture? LoadTexture(string key)
    {
        if (Package.ReadBytes("art/" + key) is { } file)
        {
            var texture = Texture.Decode(file, key);
            return texture ? texture : PlaceholderAsset.Icon(key);
        }
        // Only icons get a placeholder. Other images are optional: null tells the caller that there is none.
        return key.StartsWith("Icons/", StringComparison.Ordinal) ? PlaceholderAsset.Icon(key) : null;
    }

    private static SoundClip? LoadSound(string key)
    {
        var clip = Package.ReadBytes("sounds/" + key) is { } file ? SoundFile.Decode(file, key) : null;
        return clip || !key.StartsWith("AbRes/Audio/", StringComparison.Ordinal) ? clip : PlaceholderAsset.Tone(key);
    }

    private static Sprite? LoadSprite(string key)
    {
        if (Shapes.Find(key) is { } shape)
            return shape;
        return Load<Texture>(key) is { } texture ? new(texture) { Border = texture.Border } : null;
    }
}
