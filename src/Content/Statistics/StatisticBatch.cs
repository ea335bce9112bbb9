using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Skirmish.Content;

/// <summary>
/// Statistics events that have not been sent yet, and a header that describes the machine. They are stored in a file, so that they
/// are not lost when the program ends.
/// </summary>
public sealed class StatisticBatch(string file, JsonObject head)
{
    // If the events cannot be sent, the oldest ones are deleted.
    private const int MaxEvents = 500;

    private static readonly JsonSerializerOptions WriteOptions = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly List<JsonNode> _events = [];

    // What was not sent when the game was last closed.
    private (string Text, List<JsonNode> Events) _previous = ReadPrevious(file);

    public int Count => _events.Count;

    public JsonObject Head => head;

    public void Add(JsonNode entry)
    {
        _events.Add(entry);
        Save();
    }

    /// <summary>
    /// Removes and returns the events that were not sent when the game was last closed, and the text to send, which has the header of that
    /// session. Returns null if there are none.
    /// </summary>
    public (string Text, List<JsonNode> Events)? TakePrevious()
    {
        var previous = _previous;
        _previous = ("", []);
        return previous.Events.Count > 0 ? previous : null;
    }

    /// <summary>Removes and returns all events. The caller sends them, or puts them back.</summary>
    public List<JsonNode> TakeAll()
    {
        List<JsonNode> events = [.. _events];
        _events.Clear();
        return events;
    }

    /// <summary>Adds events that could not be sent, in front of the newer ones.</summary>
    public void PutBack(List<JsonNode> events)
    {
        _events.InsertRange(0, events);
        _events.RemoveRange(0, Math.Max(0, _events.Count - MaxEvents));
        Save();
    }

    public void Save() => Utility.TryWriteAllText(file, Write([.. _previous.Events, .. _events]));

    /// <summary>Writes the number of events, the header and the events, with printable ASCII characters only.</summary>
    public string Write(IReadOnlyCollection<JsonNode> events)
    {
        var batch = new JsonObject { ["EventCount"] = events.Count };
        foreach (var (name, value) in head)
            batch[name] = value?.DeepClone();
        batch["data"] = new JsonArray([.. events.Select(entry => entry.DeepClone())]);

        var text = new StringBuilder();
        foreach (var character in batch.ToJsonString(WriteOptions))
        {
            if (character is >= ' ' and <= '~')
                text.Append(character);
            else
                text.Append(CultureInfo.InvariantCulture, $"\\u{(int)character:X4}");
        }
        return text.ToString();
    }

    private static (string Text, List<JsonNode> Events) ReadPrevious(string file)
    {
        try
        {
            var text = Utility.TryReadAllText(file) ?? "{}";
            var events = JsonNode.Parse(text)?["data"]?.AsArray() ?? [];
            return (text, [.. events.OfType<JsonObject>().Select(entry => entry.DeepClone())]);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            Log.Warning($"Statistics that were not sent cannot be read: {e.Message}");
            return ("", []);
        }
    }
}
