namespace Skirmish.Foundation;

/// <summary>The location of a data file in the package.</summary>
public enum ResStorageType
{
    /// <summary>Shared by all languages. Found by its path without the extension.</summary>
    Resources,

    /// <summary>In a separate folder for each language.</summary>
    StreamingAssets,

    Other,
}

/// <summary>The key of the template or record that a class is created from.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ResourceConfigAttribute(string resPath) : Attribute
{
    public string ResKey { get; } = resPath;

    public static string? GetResouceKey<T>() => GetResouceKey(typeof(T));

    public static string? GetResouceKey(Type t) => t.GetFirstAttr<ResourceConfigAttribute>(inherit: true)?.ResKey;
}

/// <summary>
/// The location of a class's records. Each record is a file named after its id. Classes with this attribute are in the registry.
/// </summary>
public sealed class ResourceAttribute(string folderName, string suffix, bool localized, ResStorageType t) : TypeRegisterAttribute
{
    public string ResFolderName { get; } = folderName;
    public string Suffix { get; } = suffix;
    public bool Localized { get; } = localized;
    public ResStorageType StoregeType { get; } = t;

    /// <summary>The folder in the package. Empty if the records are not packaged.</summary>
    public string GetResFolderPath() => StoregeType switch
    {
        ResStorageType.Resources => ResFolderName,
        ResStorageType.StreamingAssets when Localized => Texts.Language + "/" + ResFolderName,
        ResStorageType.StreamingAssets => ResFolderName,
        _ => "",
    };

    public string GetResPath(string resName) => GetResFolderPath() + "/" + resName + Suffix;
}
