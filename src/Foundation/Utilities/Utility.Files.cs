using System.Text;

namespace Skirmish.Foundation;

public static partial class Utility
{
    /// <summary>
    /// Resolves a relative path from an untrusted source, such as a server or another player. Returns null if the path leaves the
    /// root folder.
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

    /// <summary>Replaces everything after the last dot of the path, even if the dot is in a folder's name.</summary>
    public static string ReplaceSuffix(string path, string suffix) =>
        path.LastIndexOf('.') is >= 0 and var dot ? path[..dot] + suffix : path + suffix;

    public static string? SafeReadAllText(string path) => File.Exists(path) ? File.ReadAllText(path) : null;

    public static byte[]? SafeReadAllBytes(string path) => File.Exists(path) ? File.ReadAllBytes(path) : null;

    public static string[] SafeReadAllLines(string path) => File.Exists(path) ? File.ReadAllLines(path) : [];

    /// <summary>
    /// Reads a file that the game can do without. Returns null if it does not exist or cannot be read, for example because another program
    /// has locked it.
    /// </summary>
    public static string? TryReadAllText(string path) => TryRead(path, SafeReadAllText);

    /// <inheritdoc cref="TryReadAllText"/>
    public static byte[]? TryReadAllBytes(string path) => TryRead(path, SafeReadAllBytes);

    public static bool SafeWriteAllText(string path, string text) => SafeWriteAllBytes(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Writes a file that the game can do without. Errors are only logged.</summary>
    public static bool TryWriteAllText(string path, string text) => TryWriteAllBytes(path, Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Like <see cref="TryWriteAllText"/>, but the data is on the disk when the method returns, so that it survives a power
    /// failure.
    /// </summary>
    public static bool TryWriteDurably(string path, string text) =>
        Try(path, "written", () => Write(path, Encoding.UTF8.GetBytes(text), FileOptions.WriteThrough));

    public static bool TryWriteAllBytes(string path, byte[] bytes) => Try(path, "written", () => SafeWriteAllBytes(path, bytes));

    /// <summary>Deletes a file, or a folder with its content. Errors are only logged.</summary>
    public static bool TryDelete(string path) => Try(path, "deleted", () => SafeDeleteFile(path) && DeleteFolder(path));

    public static bool SafeWriteAllLines(string path, IEnumerable<string> lines) =>
        SafeWriteAllText(path, string.Concat(lines.Select(line => line + "\n")));

    /// <summary>Replaces the file, and creates missing folders. Returns false if the path has no parent folder.</summary>
    public static bool SafeWriteAllBytes(string path, byte[] bytes) => Write(path, bytes, FileOptions.None);

    private static bool Write(string path, byte[] bytes, FileOptions options)
    {
        if (!EnsureParentFolder(path))
            return false;

        // Written to a temporary file first, so that a crash cannot leave an incomplete file.
        var temporary = $"{path}.{Guid.NewGuid():N}.tmp";
        try
        {
            using (var file = File.OpenHandle(temporary, FileMode.CreateNew, FileAccess.Write, FileShare.None, options))
                RandomAccess.Write(file, bytes, 0);
            Replace(path, temporary);
        }
        catch
        {
            File.Delete(temporary);
            throw;
        }
        return true;
    }

    private static T? TryRead<T>(string path, Func<string, T?> read) where T : class
    {
        T? content = null;
        Try(path, "read", () => (content = read(path)) != null);
        return content;
    }

    private static bool Try(string path, string action, Func<bool> operation)
    {
        try
        {
            return operation();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} could not be {action}: {e.Message}");
            return false;
        }
    }

    // On Windows, a file cannot be replaced while another program reads it, and virus scanners read new files immediately.
    private static void Replace(string path, string replacement)
    {
        const int retryDelayMs = 10;
        for (var triesLeft = OperatingSystem.IsWindows() ? 5 : 0; ; triesLeft--)
        {
            try
            {
                File.Move(replacement, path, overwrite: true);
                return;
            }
            catch (Exception e) when (triesLeft > 0 && e is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(retryDelayMs);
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

    /// <summary>Returns false if the path has no parent folder.</summary>
    public static bool EnsureParentFolder(string path) =>
        Path.GetDirectoryName(Path.GetFullPath(path)) is { } parent && EnsureFolder(parent);

    public static bool DeleteFolder(string path)
    {
        if (Directory.Exists(path))
            Directory.Delete(path, recursive: true);
        return true;
    }

    /// <summary>Returns an empty array if the file does not exist.</summary>
    public static byte[] ReadStreamingAssetsBytes(string path) => Package.ReadBytes(path) ?? [];

    /// <summary>Returns an empty string if the file does not exist.</summary>
    public static string ReadStreamingAssetsText(string path) => Package.ReadText(path) ?? "";

    /// <summary>Like <see cref="ReadStreamingAssetsBytes"/>, but asynchronous.</summary>
    public static Task<byte[]> ReadStreamingAssetsWww(string path) => Task.Run(() => ReadStreamingAssetsBytes(path));

    public static bool CheckStreamingAssetsFileExist(string path) => Package.Find(path) is not null;
}
