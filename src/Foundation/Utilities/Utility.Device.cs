namespace Skirmish.Foundation;

public static partial class Utility
{
    private static bool? _isFirstRun;

    public static string PersistentDataPath => Device.DataFolder;

    public static string CachePath => Device.CacheFolder;

    public static string DeviceUniqueId => Device.UniqueId;

    /// <summary>
    /// True if it was set to true by this version of the program. Despite its name, it is false when a version runs for the first time.
    /// </summary>
    public static bool IsFirstRun
    {
        get => _isFirstRun ??= SafeReadAllText(VersionFile) == Device.Version;
        set
        {
            if (value == _isFirstRun)
                return;

            _isFirstRun = value;
            if (value)
                TryWriteAllText(VersionFile, Device.Version);
            else
                TryDelete(VersionFile);
        }
    }

    private static string VersionFile => Path.Combine(PersistentDataPath, "Version.txt");
}
