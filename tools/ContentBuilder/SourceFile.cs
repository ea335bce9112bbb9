namespace Skirmish.ContentBuilder;

/// <summary>A file that a person edits.</summary>
/// <param name="Key">Its path below the folder of its kind, without the ending: <c>SkillRes/1101</c>.</param>
public sealed record SourceFile(string FullPath, string Key)
{
    /// <summary>What problems call it.</summary>
    public string Name { get; } = Path.GetRelativePath(Environment.CurrentDirectory, FullPath);

    public string ReadText() => File.ReadAllText(FullPath);

    /// <summary>The files of one kind in the same order on every machine; none when the folder is missing.</summary>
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
