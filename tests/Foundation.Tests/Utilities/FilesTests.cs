/*
 * Checks the file helpers: paths limited to a root folder, reading, writing and deleting,
 * suffixes, key-value texts and zip archives. Tests that touch the disk work below _root, a
 * temporary folder that is created for every test case and deleted by Dispose. The helpers report
 * most failures through their result, so the tests look at false, null or an error text instead of
 * exceptions.
 */
using System.Text;

namespace Skirmish.Foundation.Tests;

public sealed class FilesTests : IDisposable
{
    private readonly string _root = Directory.CreateTempSubdirectory("skirmish").FullName;

    public void Dispose() => Utility.DeleteFolder(_root);

    /// <summary>
    /// Dots are fine as long as the resolved path stays below the root, and "..b" is an ordinary
    /// name. Backslashes and drive letters are refused on every platform. "a/.." and the empty path
    /// lead to the root itself, which does not count as below it.
    /// </summary>
    [Theory]
    [InlineData("a/b.txt", true)]
    [InlineData("a/../b.txt", true)]
    [InlineData("..b/c", true)]
    [InlineData("../b.txt", false)]
    [InlineData("a/../../b.txt", false)]
    [InlineData("/etc/passwd", false)]
    [InlineData("..\\b.txt", false)]
    [InlineData("c:b.txt", false)]
    [InlineData("a/..", false)]
    [InlineData("", false)]
    public void Untrusted_paths_cannot_leave_the_root_folder(string path, bool isInside)
    {
        var full = Utility.PathBelow(_root, path);

        Assert.Equal(isInside, full is not null);
        Assert.StartsWith(_root + Path.DirectorySeparatorChar, full ?? _root + Path.DirectorySeparatorChar);
    }

    /// <summary>
    /// Comparing only the beginning of the path would accept this folder, so the separator after
    /// the root has to be part of the check.
    /// </summary>
    [Fact]
    public void A_folder_whose_name_starts_like_the_root_is_outside_of_it() =>
        Assert.Null(Utility.PathBelow(_root, $"../{Path.GetFileName(_root)}2/a"));

    [Fact]
    public void Writing_creates_missing_folders_and_leaves_no_temporary_files()
    {
        var path = Path.Combine(_root, "a", "b", "c.txt");

        Assert.True(Utility.SafeWriteAllText(path, "first"));
        Assert.True(Utility.SafeWriteAllLines(path, ["ä", "b"]));

        // Text is written as UTF-8 without a byte order mark, and the last line ends with a line
        // feed too.
        Assert.Equal(Encoding.UTF8.GetBytes("ä\nb\n"), Utility.SafeReadAllBytes(path));
        Assert.Equal([path], Directory.GetFiles(Path.GetDirectoryName(path)!));
        // The root of the drive is a folder and cannot be written as a file, which must give false
        // instead of an exception.
        Assert.False(Utility.SafeWriteAllText(Path.GetPathRoot(_root)!, "nothing"));
    }

    [Fact]
    public void Missing_files_are_read_as_null_or_empty()
    {
        var path = Path.Combine(_root, "none");

        Assert.Null(Utility.SafeReadAllText(path));
        Assert.Null(Utility.SafeReadAllBytes(path));
        Assert.Empty(Utility.SafeReadAllLines(path));
        // Deleting something that does not exist counts as success.
        Assert.True(Utility.SafeDeleteFile(path));
        Assert.True(Utility.DeleteFolder(path));
    }

    /// <summary>
    /// The last dot is searched in the whole path, so in "a.b/c" it is the one of the folder and
    /// "b/c" is replaced. Without a dot the suffix is appended.
    /// </summary>
    [Theory]
    [InlineData("x.tar.gz", "x.tar.bin")]
    [InlineData("a.b/c", "a.bin")]
    [InlineData("c", "c.bin")]
    public void The_suffix_after_the_last_dot_is_replaced(string path, string expected) =>
        Assert.Equal(expected, Utility.ReplaceSuffix(path, ".bin"));

    /// <summary>
    /// A written \n in a value becomes a line break, and further equals signs belong to the value.
    /// Lines without a key or value are skipped, but "a = " has a blank after the sign and gives an
    /// empty value. The last of two equal keys wins.
    /// </summary>
    [Theory]
    [InlineData("key = a\\nb", "key:a\nb")]
    [InlineData("a==b", "a:b")]
    [InlineData("a=b=c", "a:b=c")]
    [InlineData("=a=b=", "a:b")]
    [InlineData("=b\na=\nno table line", "")]
    [InlineData("a = ", "a:")]
    [InlineData("  x  = \t y  \r\n\r\n\tz=1", "x:y|z:1")]
    [InlineData("//a=1\n  //a=1", "//a:1")]
    [InlineData("a=1\na=2", "a:2")]
    [InlineData("", "")]
    public void Key_value_pairs_are_parsed_line_by_line(string text, string expected)
    {
        var dict = new Dictionary<string, string>();
        new ByteReader(Encoding.UTF8.GetBytes(text)).ReadDictionary(dict);

        Assert.Equal(expected, string.Join("|", dict.Select(entry => $"{entry.Key}:{entry.Value}")));
    }

    [Theory]
    [InlineData("", "", true)]
    [InlineData("secret", "secret", true)]
    [InlineData("secret", "guess", false)]
    [InlineData("secret", "", false)]
    public void A_folder_can_be_archived_and_extracted(string password, string enteredPassword, bool opens)
    {
        var (source, target, archive) = (Path.Combine(_root, "in"), Path.Combine(_root, "out"), Path.Combine(_root, "a.zip"));
        Utility.SafeWriteAllText(Path.Combine(source, "a/b.txt"), "text");

        Assert.True(Utility.Zip(source, archive, password, out _));
        Assert.Equal(opens, Utility.UPZipFile(archive, target, enteredPassword, out var error));

        // The error text is empty exactly when extracting succeeds, and a wrong password leaves no
        // b.txt behind.
        Assert.Equal(opens, error == "");
        Assert.Equal(opens ? "text" : null, Utility.SafeReadAllText(Path.Combine(target, "a/b.txt")));
    }

    [Fact]
    public void An_archive_cannot_write_outside_of_the_target_folder()
    {
        var archive = Path.Combine(_root, "a.zip");
        // The archive is built directly because it needs an entry that leads out of the folder.
        // The block closes it before it is read.
        using (var zip = System.IO.Compression.ZipFile.Open(archive, System.IO.Compression.ZipArchiveMode.Create))
            zip.CreateEntry("../evil.txt").Open().Dispose();

        Assert.False(Utility.UPZipFile(archive, Path.Combine(_root, "out"), out _));
        Assert.False(File.Exists(Path.Combine(_root, "evil.txt")));
        Assert.False(Utility.Zip(Path.Combine(_root, "none"), archive, out var error));
        // A missing source folder gives false but no error text, so callers have to check the
        // result.
        Assert.Equal("", error);
    }
}
