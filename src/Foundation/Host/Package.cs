namespace Skirmish.Foundation;

/// <summary>
/// The files that come with the program, in the <c>content</c> folder beside it. A key is a file's path below that folder,
/// with or without its ending, compared exactly on every system.
/// </summary>
public static class Package
{
    private static Lazy<Dictionary<string, string>> _files = Index(Path.Combine(AppContext.BaseDirectory, "content"));

    /// <summary>Tools and tests may look elsewhere.</summary>
    public static void UseFolder(string folder) => _files = Index(folder);

    /// <summary>Where the file lies on disk; null when there is none.</summary>
    public static string? Find(string key) => _files.Value.GetValueOrDefault(key);

    /// <summary>How many files this thread has read so far. It stands still while a battle runs.</summary>
    [field: ThreadStatic]
    public static int ReadCount { get; private set; }

    public static byte[]? ReadBytes(string key) => Open(key) is { } path ? File.ReadAllBytes(path) : null;

    public static string? ReadText(string key) => Open(key) is { } path ? File.ReadAllText(path) : null;

    /// <summary>The keys of all files below a folder, with their endings, in ordinal order.</summary>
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
