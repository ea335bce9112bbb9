using System.Globalization;
using System.Security.Cryptography;

namespace Skirmish.Foundation;

/// <summary>Information about the program and its machine.</summary>
public static class Device
{
    private static readonly string TemporaryFolder = Path.Combine(Path.GetTempPath(), $"Skirmish-{Environment.ProcessId}");

    static Device() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Utility.TryDelete(TemporaryFolder);

    public static string Version { get; } = typeof(Device).Assembly.GetName().Version!.ToString(3);

    /// <summary>Changes with the packaged content, so that outdated copies are replaced.</summary>
    public static int VersionCode =>
        BitConverter.ToInt32(MD5.HashData(Utility.ReadStreamingAssetsBytes(Texts.Language + "/files.txt"))) & int.MaxValue;

    /// <summary>
    /// Folder for the player's files. Until <see cref="UsePersistentData"/> is called, a temporary one that is deleted at exit.
    /// </summary>
    public static string DataFolder { get; private set; } = TemporaryFolder;

    /// <summary>True if the player's files cannot be saved, because the disk is full or the folder is not writable.</summary>
    public static bool CannotSaveData { get; private set; }

    /// <summary>Folder for files that can be downloaded again.</summary>
    public static string CacheFolder => Path.Combine(DataFolder, "Cache");

    /// <summary>An id of this installation, stored in the data folder.</summary>
    public static string UniqueId
    {
        get
        {
            const string key = "DeviceId";
            if (Settings.GetText(key) == "")
                Settings.Set(key, Guid.NewGuid().ToString("N"));
            return Settings.GetText(key);
        }
    }

    /// <summary>
    /// Language codes of the protocol: 6, 40 and 41 for Chinese (unspecified, simplified and traditional), 22 for Japanese, 42 for
    /// others.
    /// </summary>
    public static int LanguageCode => CultureInfo.InstalledUICulture.Name switch
    {
        "zh-CN" or "zh-SG" or "zh-Hans" => 40,
        "zh-TW" or "zh-HK" or "zh-MO" or "zh-Hant" => 41,
        ['z', 'h', ..] => 6,
        ['j', 'a', ..] => 22,
        _ => 42,
    };

    /// <summary>
    /// Switches to a permanent data folder: the given one, or the default. If it is not writable, the temporary folder stays in
    /// use. Must be called before anything else uses the folder.
    /// </summary>
    public static void UsePersistentData(string? folder = null)
    {
        const Environment.SpecialFolder localData = Environment.SpecialFolder.LocalApplicationData;
        try
        {
            folder ??= Path.Combine(Environment.GetFolderPath(localData, Environment.SpecialFolderOption.Create), "Skirmish");
            Directory.CreateDirectory(folder);
            if (!Directory.EnumerateFileSystemEntries(folder).Any())
                TestWritable(folder);

            RestrictAccess(folder);
            (DataFolder, CannotSaveData) = (folder, false);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Exception(e, "The data folder is not writable, so nothing will be saved");
            CannotSaveData = true;
        }
    }

    // The folder contains secrets. On Windows, the user's folders are already protected. Some file systems do not support
    // permissions, and folders of another user cannot be changed.
    private static void RestrictAccess(string folder)
    {
        if (OperatingSystem.IsWindows())
            return;
        try
        {
            File.SetUnixFileMode(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Cannot restrict access to {folder}, so other users may read it: {e.Message}");
        }
    }

    // The disk may be full, or the folder read-only. Only used for empty folders: existing data can be read in any case.
    private static void TestWritable(string folder)
    {
        var path = Path.Combine(folder, "trial");
        using var test = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None, 1, FileOptions.DeleteOnClose);
        test.Write(new byte[1 << 16]);
    }
}
