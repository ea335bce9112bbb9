namespace Skirmish.Foundation;

/// <summary>
/// The files in the <c>content</c> folder beside the program. A key is the path relative to that folder, with or without the file
/// extension. Keys are case-sensitive on all systems.
/// </summary>
public static class Package
{
    private static Lazy<Dictionary<string, string>> _files = Index(Path.Combine(AppContext.BaseDirectory, "content"));

    /// <summary>Used by tools and tests.</summary>
    public static void UseFolder(string folder) => _files = Index(folder);

    /// <summary>The path on disk. Null if the file does not exist.</summary>
    public static string? Find(string key) => _files.Value.GetValueOrDefault(key);

    /// <summary>Number of files that this thread has read. Tests use it to verify that a running battle reads no files.</summary>
    [field: ThreadStatic]
    public static int ReadCount { get; private set; }

    public static byte[]? ReadBytes(string key) => Open(key) is { } path ? File.ReadAllBytes(path) : null;

    public static string? ReadText(string key) => Open(key) is { } path ? File.ReadAllText(path) : null;

    /// <summary>The keys of all files in a folder and its subfolders, with file extensions, in ordinal order.</summary>
    public static IEnumerable<string> List(string folder) =>
        _files.Value.Keys.Where(key => key.StartsWith(folder + "/", StringComparison.Ordinal) && Path.HasExtension(key))
            .Order(StringComparer.Ordinal);

    private static string? Open(string key)
    {
        var path = Find(key);
        if (path != null)
            ReadCount++;
        return path;
    }

    private static Lazy<Dictionary<string, string>> Index(string root) => new(() =>
    {
        var files = new Dictionary<string, string>();
        if (!Directory.Exists(root))
            return files;

        foreach (var path in Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var key = Path.GetRelativePath(root, path).Replace('\\', '/');
            files[key] = path;
            files.TryAdd(Path.ChangeExtension(key, null), path);
        }
        return files;
    });
}
