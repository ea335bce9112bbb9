using System.Globalization;

namespace Skirmish.Lobby;

/// <summary>State of a red point: the marker on something that the player has not looked at yet.</summary>
public enum RedPointState { None, New, Handled }

/// <summary>
/// Key-value data that this machine stores for the logged-in account: what the player has seen, and which red points are shown.
/// <see cref="Save"/> writes it to disk. Without an account nothing is stored.
/// </summary>
public static class AccountProfile
{
    private const string New = "0";
    private const string Handled = "1";

    public static readonly Signal<(string Name, RedPointState State)> RedPointStateChangeCallback = new();

    private static readonly Dictionary<string, string> Entries = [];

    /// <summary>The account's ID. Setting it saves the profile of the previous account and loads that of the new one.</summary>
    public static string? Accout
    {
        get;
        set
        {
            if (field == value)
                return;
            Save();
            field = value;
            Load();
        }
    }

    private static string? FilePath => string.IsNullOrEmpty(Accout) ? null
        : Utility.PathBelow(Path.Combine(Device.DataFolder, "AccountProfile"), Accout + ".dat");

    public static void Save()
    {
        if (FilePath is not { } path)
            return;
        try
        {
            Utility.SafeWriteAllLines(path, Entries.Select(entry => $"{entry.Key}={entry.Value.Replace("\n", "\\n")}"));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e, "The account profile cannot be saved");
        }
    }

    public static void Load()
    {
        if (FilePath is not { } path)
            return;
        Entries.Clear();
        try
        {
            foreach (var line in Utility.SafeReadAllLines(path))
                if (line.Split('=', 2) is [{ Length: > 0 } key, { Length: > 0 } value])
                    Entries[key.Trim()] = value.Trim().Replace("\\n", "\n");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e, "The account profile cannot be read, and starts empty");
        }
    }

    public static string GetProfileString(string name, string defaultVal) => Entries.GetValueOrDefault(name, defaultVal);

    public static int GetProfileInt(string key, int defaultVal) => Get(key, defaultVal);

    public static uint GetProfileUint(string key, uint defaultVal) => Get(key, defaultVal);

    public static long GetProfileLong(string key, long defaultVal) => Get(key, defaultVal);

    public static void SetProfileString(string key, string val) => Entries[key] = val;

    public static void SetProfileInt(string key, int val) => SetProfileLong(key, val);

    public static void SetProfileUint(string key, uint val) => SetProfileLong(key, val);

    public static void SetProfileLong(string key, long val) => Entries[key] = val.ToString(CultureInfo.InvariantCulture);

    /// <summary>Shows a red point, unless it was shown before.</summary>
    public static void AddRedPoint(string? name)
    {
        if (!string.IsNullOrEmpty(name) && Entries.TryAdd(name, New))
            RedPointStateChangeCallback.Raise((name, RedPointState.New));
    }

    public static RedPointState GetRedPointState(string? name) =>
        string.IsNullOrEmpty(name) || !Entries.TryGetValue(name, out var state) ? RedPointState.None
        : state == New ? RedPointState.New
        : RedPointState.Handled;

    /// <summary>Hides a red point, because the player has looked at what it marks.</summary>
    public static void HandleRedPoint(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return;
        Entries[name] = Handled;
        RedPointStateChangeCallback.Raise((name, RedPointState.Handled));
    }

    /// <summary>True if a red point is shown whose name starts with <paramref name="pattern"/>.</summary>
    public static bool CheckRedPoint(string pattern)
    {
        foreach (var (name, state) in Entries)
            if (state == New && name.StartsWith(pattern, StringComparison.Ordinal))
                return true;
        return false;
    }

    private static T Get<T>(string key, T defaultVal) where T : IParsable<T> =>
        T.TryParse(Entries.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var value) ? value : defaultVal;
}
