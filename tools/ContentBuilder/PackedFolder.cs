namespace Skirmish.ContentBuilder;

/// <summary>
/// The output folder. Files are only written if their content has changed, so that the build copies no more than necessary. A list next to
/// the folder contains all written files; those of the previous build that were not written again are deleted.
/// </summary>
public sealed class PackedFolder(string folder)
{
    private readonly string _root = Path.GetFullPath(folder);
    private readonly HashSet<string> _written = [];

    public void Write(string key, byte[] bytes)
    {
        var path = GetOutputPath(key);
        if (Utility.SafeReadAllBytes(path)?.AsSpan().SequenceEqual(bytes) != true)
            Utility.SafeWriteAllBytes(path, bytes);
    }

    /// <summary>Copies a file without conversion.</summary>
    public void Copy(string key, string source)
    {
        var (from, to) = (new FileInfo(source), new FileInfo(GetOutputPath(key)));
        if (to.Exists && to.Length == from.Length && to.LastWriteTimeUtc >= from.LastWriteTimeUtc)
            return;

        Utility.EnsureParentFolder(to.FullName);
        from.CopyTo(to.FullName, overwrite: true);
        File.SetLastWriteTimeUtc(to.FullName, DateTime.UtcNow);
    }

    public void DeleteStaleFiles()
    {
        // Contains relative paths, because a copy of the folder must not delete files of the original.
        var listPath = _root + ".list";
        foreach (var key in Utility.SafeReadAllLines(listPath).Where(key => !_written.Contains(key)))
            Utility.SafeDeleteFile(Path.Join(_root, key));
        Utility.SafeWriteAllLines(listPath, _written);
    }

    private string GetOutputPath(string key)
    {
        _written.Add(key);
        return Path.GetFullPath(Path.Combine(_root, key));
    }
}
