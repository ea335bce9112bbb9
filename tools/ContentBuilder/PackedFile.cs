using System.Globalization;
using System.Text;

namespace Skirmish.ContentBuilder;

/// <summary>A file as the game reads it.</summary>
/// <param name="Path">Below the language's folder, or among the resources that all languages share.</param>
public sealed record PackedFile(string Language, bool Shared, string Path, byte[] Bytes)
{
    public string Key => Shared ? Path : $"{Language}/{Path}";

    /// <summary>
    /// The list that a language's data folder is filled and compared by: group, path, digest and size in kilobytes, of the
    /// scrambled form that the data folder holds.
    /// </summary>
    public static byte[] Manifest(IEnumerable<PackedFile> files) =>
        Encoding.UTF8.GetBytes(string.Concat(files.Select(ManifestLine)));

    private static string ManifestLine(PackedFile file)
    {
        var stored = (byte[])file.Bytes.Clone();
        ResUtility.XorEncode(stored);
        var group = file.Shared ? 2 : 1;
        var path = Utility.ReplaceSuffix(file.Path, ResUtility.DataSuffix);
        var digest = Utility.GetMd5(stored).ToLowerInvariant();
        return string.Create(CultureInfo.InvariantCulture, $"{group}|{path}|{digest}|{stored.Length / 1024.0:0.##}\n");
    }
}
