using System.Security.Cryptography;
using System.Text.Json.Nodes;

namespace Skirmish.Content;

/// <summary>
/// Collects what happens and tells it to a service, a batch at a time. Nothing of it keeps the game waiting, and a service that is
/// away is not asked again at once.
/// </summary>
public sealed class StatisticManager(IStatisticService service, StatisticBatch batch)
{
    // Seconds.
    private const double LongestWait = 150;
    private const int LongestHeartbeat = 86_400;

    private const int MostPending = 50;

    // Told at once.
    private static readonly HashSet<string> Urgent = ["startup", "register", "login"];

    private readonly Task<JsonNode?> _configuration = service.Configure();
    private double _heartbeat = 30;
    private double _lastHeartbeat = Clock.RealTime;
    private double _nextSend = Clock.RealTime + LongestWait;
    private double _mayTryAgain;
    private long _clockOffset;
    private bool _isConfigured;
    private (Task<bool> Taken, List<JsonNode> Events)? _upload;

    /// <summary>Whose doings these are; "" before he has come in.</summary>
    public string Account { get; set; } = "";

    /// <summary>By the service's clock, in milliseconds since 1970.</summary>
    private long Now => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds() + _clockOffset;

    /// <param name="fields">What this kind of thing has besides the time and the account.</param>
    public void Record(string kind, JsonObject? fields = null)
    {
        var happening = fields ?? [];
        (happening["ts"], happening["event"], happening["accountId"]) = (Now, kind, Account);
        batch.Add(happening);
        if (Urgent.Contains(kind) || batch.Count >= MostPending)
            _nextSend = Clock.RealTime;
    }

    /// <summary>Something that only this game knows of.</summary>
    public void RecordOther(string name, JsonObject data) =>
        Record("other", new() { ["otherEvent"] = name, ["data"] = data.ToJsonString() });

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        if (!_isConfigured && _configuration.IsCompleted)
            TakeConfiguration(_configuration.IsCompletedSuccessfully ? _configuration.Result as JsonObject : null);
        if (_upload is { Taken.IsCompleted: true } upload)
            EndUpload(upload.Taken is { IsCompletedSuccessfully: true, Result: true }, upload.Events);

        var now = Clock.RealTime;
        if (now - _lastHeartbeat > _heartbeat)
        {
            _lastHeartbeat = now;
            Record("heartbeat");
        }
        if (_isConfigured && _upload == null && batch.Count > 0 && now >= Math.Max(_nextSend, _mayTryAgain))
            Send();
    }

    private void Send()
    {
        batch.Head["ts"] = Now;
        var events = batch.TakeAll();
        _upload = (service.Send(batch.Write(events)), events);
        _nextSend = Clock.RealTime + LongestWait;
    }

    private void EndUpload(bool isTaken, List<JsonNode> events)
    {
        _upload = null;
        if (isTaken)
        {
            batch.Save();
            return;
        }
        batch.PutBack(events);
        _mayTryAgain = Clock.RealTime + LongestWait;
    }

    // Whatever it says may be missing or make no sense.
    private void TakeConfiguration(JsonObject? answer)
    {
        _isConfigured = true;
        var session = (answer?["sessionId"] as JsonValue)?.TryGetValue(out string? id) == true ? id : "";
        batch.Head["sessionId"] = session != "" ? session : RandomNumberGenerator.GetHexString(32);
        if ((answer?["serverTime"] as JsonValue)?.TryGetValue(out long time) == true)
            _clockOffset = time - DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
        if ((answer?["heartbeatInterval"] as JsonValue)?.TryGetValue(out int seconds) == true && seconds is >= 1 and <= LongestHeartbeat)
            _heartbeat = seconds;
        Record("startup");
    }
}
