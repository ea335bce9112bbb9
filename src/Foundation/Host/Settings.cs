using System.Globalization;
using System.Text.Json;

namespace Skirmish.Foundation;

/// <summary>Numbers and texts that outlive the program, by key. A write is on the disk when the call returns.</summary>
public static class Settings
{
    private static readonly Lock Access = new();
    private static Dictionary<string, string> _values = [];
    private static string? _file;

    // What could not be written is kept here as long as the program runs.
    private static bool _isSaved = true;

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
            // Another window may have written meanwhile.
            if (_isSaved)
                _file = null;
            change(Open());
            _isSaved = Utility.TryWriteAllText(_file!, JsonSerializer.Serialize(_values));
        }
    }

    // The data folder is chosen after the program began.
    private static Dictionary<string, string> Open()
    {
        var file = Path.Combine(Device.DataFolder, "settings.json");
        if (file == _file)
            return _values;

        _file = file;
        try
        {
            _values = JsonSerializer.Deserialize<Dictionary<string, string>>(Utility.SafeReadAllText(file) ?? "{}") ?? [];
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Exception(e, "Settings could not be read and start anew");
            _values = [];
            KeepDamaged(file);
        }
        return _values;
    }

    // What proves who the player is lies in there, and somebody may still find it.
    private static void KeepDamaged(string file)
    {
        try
        {
            File.Copy(file, $"{file}.damaged", overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{file} could not be copied: {e.Message}");
        }
    }
}
