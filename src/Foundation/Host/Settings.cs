using System.Globalization;
using System.Text.Json;

namespace Skirmish.Foundation;

/// <summary>Persistent settings as key-value pairs. Changes are saved before the method returns.</summary>
public static class Settings
{
    private static readonly Lock Access = new();
    private static Dictionary<string, string> _values = [];

    // Last write time when the file was read, because other windows of the game may change it too.
    private static (string Path, DateTime Time) _file;

    // The file's content, to skip writes that change nothing.
    private static string? _text;

    // False if saving failed. The values in memory are then used until saving succeeds.
    private static bool _isSaved = true;

    // A backup, because the settings include the player's credentials.
    private static string BackupPath => $"{_file.Path}.copy";

    public static bool Has(string key) => Find(key) is not null;

    public static string GetText(string key, string fallback = "") => Find(key) ?? fallback;

    public static int GetInt(string key, int fallback = 0) =>
        int.TryParse(Find(key), CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public static void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Set(string key, string value) => Change(values => values[key] = value);

    public static void Remove(string key) => Change(values => values.Remove(key));

    private static string? Find(string key)
    {
        lock (Access)
            return Open().GetValueOrDefault(key);
    }

    private static void Change(Action<Dictionary<string, string>> change)
    {
        lock (Access)
        {
            // Forces reading the file, because two changes can have the same timestamp.
            _file.Time = default;
            change(Open());
            var text = JsonRecord.Write(_values);
            if (text == _text && File.Exists(BackupPath))
                return;
            _isSaved = Utility.TryWriteDurably(_file.Path, text);
            Utility.TryWriteAllText(BackupPath, text);
            (_file.Time, _text) = (default, _isSaved ? text : null);
        }
    }

    private static Dictionary<string, string> Open()
    {
        // The data folder can change after the program has started.
        var path = Path.Combine(Device.DataFolder, "settings.json");
        if (path != _file.Path)
            (_file, _text, _values, _isSaved) = ((path, default), null, [], true);
        var time = File.GetLastWriteTimeUtc(path);
        if (!_isSaved || time == _file.Time)
            return _values;

        _file.Time = time;
        (_text, var values) = Read(path);

        // If the file was deleted while the game is running, the values in memory stay valid, so the player keeps their account.
        if (values != null || _values.Count == 0)
            _values = values ?? Read(BackupPath).Values ?? [];
        return _values;
    }

    private static (string? Text, Dictionary<string, string>? Values) Read(string path)
    {
        try
        {
            var text = Utility.SafeReadAllText(path);
            return (text, text == null ? null : JsonRecord.Read<Dictionary<string, string>>(text));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Exception(e, $"Cannot read {path}");
            return default;
        }
    }
}
