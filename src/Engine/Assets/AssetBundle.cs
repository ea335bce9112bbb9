using System.IO.Compression;

namespace Skirmish.Engine;

/// <summary>A ZIP archive with assets.</summary>
public sealed class AssetBundle
{
    private readonly Dictionary<string, byte[]> _files = [];

    /// <exception cref="InvalidDataException">The file is not a ZIP archive, or it is damaged.</exception>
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

    /// <summary>Returns null if the bundle does not contain the file.</summary>
    public byte[]? Read(string name) => _files.GetValueOrDefault(name);
}
