namespace Skirmish.ContentBuilder;

/// <summary>
/// The folder that programs read. Only files whose bytes changed are written, so that whoever copies the folder copies no
/// more than that. A list beside the folder names what was put in: what is not put in again is removed, and nothing else.
/// </summary>
public sealed class PackedFolder(string folder)
{
    private readonly string _root = Path.GetFullPath(folder);
    private readonly HashSet<string> _kept = [];

    public void Put(string key, byte[] bytes)
    {
        var path = Keep(key);
        if (Utility.SafeReadAllBytes(path)?.AsSpan().SequenceEqual(bytes) != true)
            Utility.SafeWriteAllBytes(path, bytes);
    }

    /// <summary>Takes a file over as it is.</summary>
    public void Copy(string key, string source)
    {
        var (from, to) = (new FileInfo(source), new FileInfo(Keep(key)));
        if (to.Exists && to.Length == from.Length && to.LastWriteTimeUtc >= from.LastWriteTimeUtc)
            return;

        Utility.EnsureParentFolder(to.FullName);
        from.CopyTo(to.FullName, overwrite: true);
        File.SetLastWriteTimeUtc(to.FullName, DateTime.UtcNow);
    }

    public void RemoveTheRest()
    {
        var list = _root + ".list";
        foreach (var path in Utility.SafeReadAllLines(list).Where(path => !_kept.Contains(path)))
            Utility.SafeDeleteFile(path);
        Utility.SafeWriteAllLines(list, _kept);
    }

    private string Keep(string key)
    {
        var path = Path.GetFullPath(Path.Combine(_root, key));
        _kept.Add(path);
        return path;
    }
}
