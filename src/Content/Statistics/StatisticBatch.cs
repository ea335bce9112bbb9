using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Skirmish.Content;

/// <summary>What has happened and was not told yet, below a head that says on what machine. It outlives the program in a file.</summary>
public sealed class StatisticBatch(string file, JsonObject head)
{
    // The oldest go when nobody takes them.
    private const int MostKept = 500;

    private static readonly JsonSerializerOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly List<JsonNode> _events = ReadEvents(file);

    public int Count => _events.Count;

    public JsonObject Head => head;

    public void Add(JsonNode happening)
    {
        _events.Add(happening);
        Save();
    }

    /// <summary>All of it, which from now on is somebody else's care.</summary>
    public List<JsonNode> TakeAll()
    {
        List<JsonNode> all = [.. _events];
        _events.Clear();
        return all;
    }

    /// <summary>They were not taken, and come before what has happened since.</summary>
    public void PutBack(List<JsonNode> events)
    {
        _events.InsertRange(0, events);
        _events.RemoveRange(0, Math.Max(0, _events.Count - MostKept));
        Save();
    }

    public void Save() => Utility.TryWriteAllText(file, Write(_events));

    /// <summary>The number first, then the head, then what happened; nothing but printable ASCII.</summary>
    public string Write(IReadOnlyCollection<JsonNode> events)
    {
        var batch = new JsonObject { ["EventCount"] = events.Count };
        foreach (var (name, value) in head)
            batch[name] = value?.DeepClone();
        batch["data"] = new JsonArray([.. events.Select(happening => happening.DeepClone())]);

        var text = new StringBuilder();
        foreach (var sign in batch.ToJsonString(Plain))
        {
            if (sign is >= ' ' and <= '~')
                text.Append(sign);
            else
                text.Append(CultureInfo.InvariantCulture, $"\\u{(int)sign:X4}");
        }
        return text.ToString();
    }

    private static List<JsonNode> ReadEvents(string file)
    {
        try
        {
            var events = JsonNode.Parse(Utility.SafeReadAllText(file) ?? "{}")?["data"]?.AsArray() ?? [];
            return [.. events.OfType<JsonObject>().Select(happening => happening.DeepClone())];
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            Log.Warning($"What was to be told cannot be read: {e.Message}");
            return [];
        }
    }
}
