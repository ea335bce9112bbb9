using System.Globalization;

namespace Skirmish.Lobby;

/// <summary>Whether the player has looked at something new.</summary>
public enum RedPointState { None, New, Handled }

/// <summary>
/// What this machine remembers of the account that is signed in, by key: what the player has seen, and the red points on what he
/// has not. It lasts from <see cref="Save"/> on; without an account it is forgotten.
/// </summary>
public static class AccountProfile
{
    private const string New = "0";
    private const string Handled = "1";

    public static readonly Signal<(string Name, RedPointState State)> RedPointStateChangeCallback = new();

    private static readonly Dictionary<string, string> Entries = [];

    /// <summary>Another one brings his own profile, and that of the last one is saved.</summary>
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
            Log.Exception(e, "What the player has seen is not remembered");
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
            Log.Exception(e, "What the player has seen begins anew");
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

    /// <summary>Something is new, unless it was so once before.</summary>
    public static void AddRedPoint(string? name)
    {
        if (!string.IsNullOrEmpty(name) && Entries.TryAdd(name, New))
            RedPointStateChangeCallback.Raise((name, RedPointState.New));
    }

    public static RedPointState GetRedPointState(string? name) =>
        string.IsNullOrEmpty(name) || !Entries.TryGetValue(name, out var state) ? RedPointState.None
        : state == New ? RedPointState.New
        : RedPointState.Handled;

    /// <summary>The player has looked at it.</summary>
    public static void HandleRedPoint(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return;
        Entries[name] = Handled;
        RedPointStateChangeCallback.Raise((name, RedPointState.Handled));
    }

    /// <summary>Something is new among all that begins so.</summary>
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
