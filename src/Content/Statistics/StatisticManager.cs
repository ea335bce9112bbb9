using System.Text.Json.Nodes;

namespace Skirmish.Content;

/// <summary>
/// Collects statistics events, and sends them to a service in batches. Sending never blocks the game. After a failure there is a
/// delay before the next attempt.
/// </summary>
public sealed class StatisticManager(IStatisticService service, StatisticBatch batch)
{
    // Seconds.
    private const double SendInterval = 150;
    private const int MaxHeartbeatInterval = 86_400;

    private const int MaxBatchSize = 50;

    // Events that are sent immediately.
    private static readonly HashSet<string> Urgent = ["startup", "register", "login", "online"];

    private readonly Task<JsonNode?> _configuration = service.Configure();
    private double _heartbeatInterval = 30;
    private double _lastHeartbeat = double.NegativeInfinity;
    private double _nextSend = Clock.RealTime + SendInterval;
    private double _retryTime;
    private long _clockOffset;
    private long _onlineSince = MachineTime;
    private bool _isConfigured;
    private (Task<bool> Accepted, List<JsonNode> Events)? _upload;

    /// <summary>The player's account, or "" before the login.</summary>
    public string Account { get; set; } = "";

    // Unix time in milliseconds.
    private static long MachineTime => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();

    /// <summary>Unix time in milliseconds by the service's clock.</summary>
    private long Now => MachineTime + _clockOffset;

    /// <param name="fields">Additional fields of this kind of event.</param>
    public void Record(string kind, JsonObject? fields = null)
    {
        var entry = fields ?? [];
        (entry["ts"], entry["event"], entry["accountId"]) = (Now, kind, Account);
        batch.Add(entry);
        if (Urgent.Contains(kind) || batch.Count >= MaxBatchSize)
            _nextSend = Clock.RealTime;
    }

    /// <summary>Records an event that only this game has.</summary>
    public void RecordOther(string name, JsonObject data) =>
        Record("other", new() { ["otherEvent"] = name, ["data"] = data.ToJsonString() });

    /// <summary>Called when the player has logged in, or has resumed the game.</summary>
    public void StartOnlineTime() => _onlineSince = Now;

    /// <summary>Called when the game is paused.</summary>
    public void RecordOnlineTime() => Record("online", new() { ["start"] = _onlineSince, ["end"] = Now });

    /// <summary>Called once per frame.</summary>
    public void Update()
    {
        if (!_isConfigured && _configuration.IsCompleted)
            ApplyConfiguration(_configuration.IsCompletedSuccessfully ? _configuration.Result as JsonObject : null);
        if (_upload is { Accepted.IsCompleted: true } upload)
            EndUpload(upload.Accepted is { IsCompletedSuccessfully: true, Result: true }, upload.Events);

        var now = Clock.RealTime;
        if (now - _lastHeartbeat > _heartbeatInterval)
        {
            _lastHeartbeat = now;
            Record("heartbeat");
        }
        if (_isConfigured && _upload == null && batch.Count > 0 && now >= Math.Max(_nextSend, _retryTime))
            Send();
    }

    private void Send()
    {
        batch.Head["ts"] = Now;
        var events = batch.TakeAll();
        _upload = (service.Send(batch.Write(events)), events);
        _nextSend = Clock.RealTime + SendInterval;
    }

    private void EndUpload(bool isAccepted, List<JsonNode> events)
    {
        _upload = null;
        if (isAccepted)
        {
            batch.Save();
            return;
        }
        batch.PutBack(events);
        _retryTime = Clock.RealTime + SendInterval;
    }

    // Each field of the reply may be missing or invalid.
    private void ApplyConfiguration(JsonObject? reply)
    {
        _isConfigured = true;
        if ((reply?["sessionId"] as JsonValue)?.TryGetValue(out string? session) == true && session != "")
            batch.Head["sessionId"] = session;
        if ((reply?["serverTime"] as JsonValue)?.TryGetValue(out long time) == true)
            _clockOffset = time - MachineTime;
        if ((reply?["heartbeatInterval"] as JsonValue)?.TryGetValue(out int seconds) == true && seconds is >= 1 and <= MaxHeartbeatInterval)
            _heartbeatInterval = seconds;
        if (batch.TakePrevious() is { } previous)
            _upload = (service.Send(previous.Text), previous.Events);
        StartOnlineTime();
        Record("startup");
    }
}
