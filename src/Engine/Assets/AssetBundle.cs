using System.IO.Compression;

namespace Skirmish.Engine;

/// <summary>Files that were packed together: a zip archive.</summary>
public sealed class AssetBundle
{
    private readonly Dictionary<string, byte[]> _files = [];

    /// <exception cref="InvalidDataException">The file is no archive, or a damaged one.</exception>
    public static AssetBundle LoadFromFile(string path)
    {
        var bundle = new AssetBundle();
        using var archive = ZipFile.OpenRead(path);
        foreach (var entry in archive.Entries)
        {
            using var stream = entry.Open();
            using var bytes = new MemoryStream();
            stream.CopyTo(bytes);
            bundle._files[entry.FullName] = bytes.ToArray();
        }
        return bundle;
    }

    /// <summary>Null if the bundle holds no such file.</summary>
    public byte[]? Read(string name) => _files.GetValueOrDefault(name);
}
