using System.Globalization;
using System.Security.Cryptography;

namespace Skirmish.Foundation;

/// <summary>What the program knows about itself and the machine it runs on.</summary>
public static class Device
{
    private static readonly string FolderOfThisRun = Path.Combine(Path.GetTempPath(), $"Skirmish-{Environment.ProcessId}");

    static Device() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Utility.TryDelete(FolderOfThisRun);

    public static string Version { get; } = typeof(Device).Assembly.GetName().Version!.ToString(3);

    /// <summary>Changes with the packaged content, so that copies made of an older one are made anew.</summary>
    public static int VersionCode =>
        BitConverter.ToInt32(MD5.HashData(Utility.ReadStreamingAssetsBytes(Texts.Language + "/files.txt"))) & int.MaxValue;

    /// <summary>Where the player's files are kept; until <see cref="KeepData"/>, a folder that ends with this run.</summary>
    public static string DataFolder { get; private set; } = FolderOfThisRun;

    /// <summary>The player's files should last, and cannot: there is no room, or the folder is closed.</summary>
    public static bool IsForgetful { get; private set; }

    /// <summary>For files that can be fetched again.</summary>
    public static string CacheFolder => Path.Combine(DataFolder, "Cache");

    /// <summary>The same for every run that shares the data folder.</summary>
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

    /// <summary>6, 40 and 41: Chinese, simplified and traditional; 22: Japanese; 42: any other.</summary>
    public static int LanguageCode => CultureInfo.InstalledUICulture.Name switch
    {
        "zh-CN" or "zh-SG" or "zh-Hans" => 40,
        "zh-TW" or "zh-HK" or "zh-MO" or "zh-Hant" => 41,
        ['z', 'h', ..] => 6,
        ['j', 'a', ..] => 22,
        _ => 42,
    };

    /// <summary>
    /// The game calls this first: from here on data lasts, in the player's own folder or the one given. Where nothing can be
    /// written it lasts for this run, as before.
    /// </summary>
    public static void KeepData(string? folder = null)
    {
        const Environment.SpecialFolder own = Environment.SpecialFolder.LocalApplicationData;
        try
        {
            folder ??= Path.Combine(Environment.GetFolderPath(own, Environment.SpecialFolderOption.Create), "Skirmish");
            Directory.CreateDirectory(folder);
            if (!Directory.EnumerateFileSystemEntries(folder).Any())
                TryRoom(folder);

            CloseToOthers(folder);
            (DataFolder, IsForgetful) = (folder, false);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Exception(e, "Nothing of this run is kept");
            IsForgetful = true;
        }
    }

    // Secrets lie there. On Windows home folders are closed to others; some disks, and folders of somebody else, cannot be closed.
    private static void CloseToOthers(string folder)
    {
        if (OperatingSystem.IsWindows())
            return;
        try
        {
            File.SetUnixFileMode(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Other users of this machine may read what lies in {folder}: {e.Message}");
        }
    }

    // A folder that is there may still be full or closed. What lies in one already can be read all the same.
    private static void TryRoom(string folder)
    {
        using var trial = new FileStream(Path.Combine(folder, "trial"), FileMode.Create, FileAccess.Write, FileShare.None, 1, FileOptions.DeleteOnClose);
        trial.Write(new byte[1 << 16]);
    }
}
