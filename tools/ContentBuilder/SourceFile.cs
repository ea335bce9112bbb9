namespace Skirmish.ContentBuilder;

/// <summary>A file in the <c>content</c> folder or in the code.</summary>
/// <param name="Key">The path relative to its top folder, without the extension: <c>SkillRes/1101</c>.</param>
public sealed record SourceFile(string FullPath, string Key)
{
    /// <summary>The path in error messages.</summary>
    public string Name { get; } = Path.GetRelativePath(Environment.CurrentDirectory, FullPath);

    public string ReadText() => File.ReadAllText(FullPath);

    /// <summary>
    /// Returns the matching files, sorted by key so that the order is the same on every machine. Empty if the folder does not exist.
    /// </summary>
    public static IEnumerable<SourceFile> All(string folder, string pattern)
    {
        if (!Directory.Exists(folder))
            return [];

        return Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories)
            .Select(path => new SourceFile(path, KeyOf(Path.GetRelativePath(folder, path))))
            .OrderBy(file => file.Key, StringComparer.Ordinal);
    }

    private static string KeyOf(string path) => Path.ChangeExtension(path, null).Replace('\\', '/');
}
