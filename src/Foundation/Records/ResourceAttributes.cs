namespace Skirmish.Foundation;

/// <summary>Where a data file is packaged.</summary>
public enum ResStorageType
{
    /// <summary>Once for all languages, found by its path without the ending.</summary>
    Resources,

    /// <summary>In a folder for each language.</summary>
    StreamingAssets,

    Other,
}

/// <summary>The key of the template or record that a class is made from.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ResourceConfigAttribute(string resPath) : Attribute
{
    public string ResKey { get; } = resPath;

    public static string? GetResouceKey<T>() => GetResouceKey(typeof(T));

    public static string? GetResouceKey(Type t) => t.GetFirstAttr<ResourceConfigAttribute>(inherit: true)?.ResKey;
}

/// <summary>Where the records of a class lie, one file each, named by their id. The registry lists these classes.</summary>
public sealed class ResourceAttribute(string folderName, string suffix, bool localized, ResStorageType t) : TypeRegisterAttribute
{
    public string ResFolderName { get; } = folderName;
    public string Suffix { get; } = suffix;
    public bool Localized { get; } = localized;
    public ResStorageType StoregeType { get; } = t;

    /// <summary>The packaged folder; empty for records that are not packaged.</summary>
    public string GetResFolderPath() => StoregeType switch
    {
        ResStorageType.Resources => ResFolderName,
        ResStorageType.StreamingAssets when Localized => Texts.Language + "/" + ResFolderName,
        ResStorageType.StreamingAssets => ResFolderName,
        _ => "",
    };

    public string GetResPath(string resName) => GetResFolderPath() + "/" + resName + Suffix;
}
