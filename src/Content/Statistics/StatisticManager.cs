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
    private static readonly HashSet<string> Urgent = ["startup", "register", "login", "online"];

    private readonly Task<JsonNode?> _configuration = service.Configure();
    private double _heartbeat = 30;
    private double _lastHeartbeat = double.NegativeInfinity;
    private double _nextSend = Clock.RealTime + LongestWait;
    private double _mayTryAgain;
    private long _clockOffset;
    private long _stayBegan = MachineTime;
    private bool _isConfigured;
    private (Task<bool> Taken, List<JsonNode> Events)? _upload;

    /// <summary>Whose doings these are; "" before he has come in.</summary>
    public string Account { get; set; } = "";

    // In milliseconds since 1970.
    private static long MachineTime => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();

    /// <summary>By the service's clock.</summary>
    private long Now => MachineTime + _clockOffset;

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

    /// <summary>The player has come in, or has come back to the game.</summary>
    public void BeginStay() => _stayBegan = Now;

    /// <summary>He has left it alone.</summary>
    public void EndStay() => Record("online", new() { ["start"] = _stayBegan, ["end"] = Now });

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
            _clockOffset = time - MachineTime;
        if ((answer?["heartbeatInterval"] as JsonValue)?.TryGetValue(out int seconds) == true && seconds is >= 1 and <= LongestHeartbeat)
            _heartbeat = seconds;
        BeginStay();
        Record("startup");
    }
}
