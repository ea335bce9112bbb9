using System.Globalization;
using System.Text.Json;

namespace Skirmish.Foundation;

/// <summary>Numbers and texts that outlive the program, by key. A write is on the disk when the call returns.</summary>
public static class Settings
{
    private static readonly Lock Access = new();
    private static Dictionary<string, string> _values = [];

    // As it was when the values were read: other windows of the game write there too.
    private static (string Path, DateTime Time) _file;

    // What it says. Most of what is set at a sign-in stands there already.
    private static string? _text;

    // What could not be written is kept here as long as the program runs.
    private static bool _isSaved = true;

    // What proves who the player is lies in there. It has to outlive damage.
    private static string SecondCopy => $"{_file.Path}.copy";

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
            // Two changes can have the same time.
            _file.Time = default;
            change(Open());
            var text = JsonRecord.Write(_values);
            if (text == _text && File.Exists(SecondCopy))
                return;
            _isSaved = Utility.TryKeepText(_file.Path, text);
            Utility.TryWriteAllText(SecondCopy, text);
            (_file.Time, _text) = (default, _isSaved ? text : null);
        }
    }

    private static Dictionary<string, string> Open()
    {
        // The data folder is chosen after the program began.
        var path = Path.Combine(Device.DataFolder, "settings.json");
        if (path != _file.Path)
            (_file, _text, _values, _isSaved) = ((path, default), null, [], true);
        var time = File.GetLastWriteTimeUtc(path);
        if (!_isSaved || time == _file.Time)
            return _values;

        _file.Time = time;
        (_text, var values) = Read(path);

        // Whoever clears his folder while he plays stays who he is.
        if (values != null || _values.Count == 0)
            _values = values ?? Read(SecondCopy).Values ?? [];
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
            Log.Exception(e, $"{path} cannot be read");
            return default;
        }
    }
}
