using System.Text;

namespace Skirmish.Foundation;

public static partial class Utility
{
    /// <summary>
    /// The full path of a file named from outside, by a server, a manifest or another player; null when it does not stay
    /// below the root.
    /// </summary>
    public static string? PathBelow(string root, string relativePath)
    {
        if (relativePath.AsSpan().ContainsAny("\\:\0"))
            return null;

        var path = Path.GetFullPath(Path.Combine(Path.GetFullPath(root), relativePath));
        return IsBelow(root, path) ? path : null;
    }

    public static bool IsBelow(string root, string path)
    {
        var folder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(root)) + Path.DirectorySeparatorChar;
        path = Path.GetFullPath(path);
        return path.StartsWith(folder, StringComparison.Ordinal) && path.Length > folder.Length;
    }

    /// <summary>Cuts at the last dot, wherever in the path it stands, and appends the suffix.</summary>
    public static string ReplaceSuffix(string path, string suffix) =>
        path.LastIndexOf('.') is >= 0 and var dot ? path[..dot] + suffix : path + suffix;

    public static string? SafeReadAllText(string path) => File.Exists(path) ? File.ReadAllText(path) : null;

    public static byte[]? SafeReadAllBytes(string path) => File.Exists(path) ? File.ReadAllBytes(path) : null;

    public static string[] SafeReadAllLines(string path) => File.Exists(path) ? File.ReadAllLines(path) : [];

    public static bool SafeWriteAllText(string path, string text) => SafeWriteAllBytes(path, Encoding.UTF8.GetBytes(text));

    /// <summary>For what the game can do without: a full disk is only told about.</summary>
    public static bool TryWriteAllText(string path, string text) => TryWriteAllBytes(path, Encoding.UTF8.GetBytes(text));

    /// <summary>The same for what a power cut must not take: it is on the disk when the call returns.</summary>
    public static bool TryKeepText(string path, string text) =>
        Try(path, "written", () => Write(path, Encoding.UTF8.GetBytes(text), FileOptions.WriteThrough));

    public static bool TryWriteAllBytes(string path, byte[] bytes) => Try(path, "written", () => SafeWriteAllBytes(path, bytes));

    /// <summary>A file, or a folder with all that is in it. What is somebody else's, or in use, stays and is only told about.</summary>
    public static bool TryDelete(string path) => Try(path, "deleted", () => SafeDeleteFile(path) && DeleteFolder(path));

    public static bool SafeWriteAllLines(string path, IEnumerable<string> lines) =>
        SafeWriteAllText(path, string.Concat(lines.Select(line => line + "\n")));

    /// <summary>Replaces the file and makes missing folders; false for a path without a parent folder.</summary>
    public static bool SafeWriteAllBytes(string path, byte[] bytes) => Write(path, bytes, FileOptions.None);

    private static bool Write(string path, byte[] bytes, FileOptions options)
    {
        if (!EnsureParentFolder(path))
            return false;

        // Written aside first: a crash leaves the old file or the new one, never half of it.
        var aside = $"{path}.{Guid.NewGuid():N}.tmp";
        try
        {
            using (var file = File.OpenHandle(aside, FileMode.CreateNew, FileAccess.Write, FileShare.None, options))
                RandomAccess.Write(file, bytes, 0);
            Replace(path, aside);
        }
        catch
        {
            File.Delete(aside);
            throw;
        }
        return true;
    }

    private static bool Try(string path, string what, Func<bool> work)
    {
        try
        {
            return work();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} could not be {what}: {e.Message}");
            return false;
        }
    }

    // On Windows nobody may replace what somebody reads, and virus scanners read whatever was written a moment ago.
    private static void Replace(string path, string by)
    {
        const int pauseMs = 10;
        for (var triesLeft = OperatingSystem.IsWindows() ? 5 : 0; ; triesLeft--)
        {
            try
            {
                File.Move(by, path, overwrite: true);
                return;
            }
            catch (Exception e) when (triesLeft > 0 && e is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(pauseMs);
            }
        }
    }

    public static bool SafeDeleteFile(string path)
    {
        if (File.Exists(path))
            File.Delete(path);
        return true;
    }

    public static bool EnsureFolder(string path)
    {
        Directory.CreateDirectory(path);
        return true;
    }

    /// <summary>False for a path without a parent folder.</summary>
    public static bool EnsureParentFolder(string path) =>
        Path.GetDirectoryName(Path.GetFullPath(path)) is { } parent && EnsureFolder(parent);

    public static bool DeleteFolder(string path)
    {
        if (Directory.Exists(path))
            Directory.Delete(path, recursive: true);
        return true;
    }

    /// <summary>The bytes of a packaged file, none when it is missing.</summary>
    public static byte[] ReadStreamingAssetsBytes(string path) => Package.ReadBytes(path) ?? [];

    /// <summary>The text of a packaged file, empty when it is missing.</summary>
    public static string ReadStreamingAssetsText(string path) => Package.ReadText(path) ?? "";

    /// <summary>The same while the caller goes on.</summary>
    public static Task<byte[]> ReadStreamingAssetsWww(string path) => Task.Run(() => ReadStreamingAssetsBytes(path));

    public static bool CheckStreamingAssetsFileExist(string path) => Package.Find(path) is not null;
}
