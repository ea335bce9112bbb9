using System.Globalization;
using System.Text;

namespace Skirmish.ContentBuilder;

/// <summary>A file in the format that the game reads.</summary>
/// <param name="Path">Relative to the language's folder, or to the resources that all languages share.</param>
public sealed record PackedFile(string Language, bool Shared, string Path, byte[] Bytes)
{
    public string Key => Shared ? Path : $"{Language}/{Path}";

    /// <summary>
    /// The file list of a language, by which the client updates its data folder. Each line contains the group, the path, the digest and the
    /// size in kilobytes. The last two refer to the scrambled form in which the client stores the file.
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
