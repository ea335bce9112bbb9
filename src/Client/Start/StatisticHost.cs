using System.Collections.Concurrent;
using System.Net.NetworkInformation;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>
/// Sends usage statistics to a service, if the player has configured one: <c>StatisticService = https://address/ key vector</c>. Without
/// that setting nothing is recorded. Each account has to agree first.
/// </summary>
public sealed class StatisticHost : MonoSingleton<StatisticHost>
{
    private const string ServiceKey = "StatisticService";
    private const string LocationKey = "Location";

    // The service expects this text for unknown values.
    private const string Unknown = "unKnown";

    // Errors may be logged on any thread.
    private readonly ConcurrentQueue<string> _errors = new();

    private StatisticManager _manager = null!;

    private static bool IsAllowed => SelfPlayerInfo.Instance.ConsentUsage;

    private static string File => Path.Combine(Device.DataFolder, "vrn_statistic_log.dat");

    public static void Start()
    {
        if (StatisticService.Parse(Settings.GetText(ServiceKey)) is not { } service)
            return;
        CreateInstance();
        Instance._manager = new(service, new(File, Describe()));
        SelfPlayerInfo.Instance.LoginCallback.Add(Instance.RecordLogin);
        SelfPlayerInfo.Instance.BattleSettledCallback.Add(RecordBattleEnd);
        LogHandler.Instance.Reported += Instance._errors.Enqueue;
    }

    /// <summary>Stores the player's decision in the account, so that it applies on all machines.</summary>
    public static void Allow(bool isAllowed)
    {
        SelfPlayerInfo.Instance.UpdateUserSetting(SelfPlayerInfo.Usage, isAllowed ? "1" : "0");
        Instance.RecordLogin();
    }

    /// <summary>Records an event of a kind that the service defines.</summary>
    public static void Record(string kind, JsonObject? fields = null)
    {
        if (HasInstance && IsAllowed)
            Instance._manager.Record(kind, fields);
    }

    /// <summary>Records an event that is specific to this game.</summary>
    public static void RecordCustom(string name, JsonObject data)
    {
        if (HasInstance && IsAllowed && Instance._manager.Account != "")
            Instance._manager.RecordOther(name, data);
    }

    /// <summary>
    /// Records the latency of a connection to a battle, with the player's location. The location is only known if the player has added it
    /// to the settings: <c>Location = {"state": "…", "province": "…", "city": "…"}</c>.
    /// </summary>
    public static void RecordLatency(TcpNetwork connection)
    {
        if (!HasInstance || !NetworkInterface.GetIsNetworkAvailable() || ReadLocation() is not { } location)
            return;
        RecordCustom("LocNet", new()
        {
            ["state"] = GetField("state"), ["province"] = GetField("province"), ["city"] = GetField("city"),
            ["max"] = connection.MaxDelayMs, ["min"] = connection.MinDelayMs, ["avg"] = connection.AverageDelayMs,
            ["netType"] = "wifi",
        });

        string GetField(string name) => (location[name] as JsonValue)?.TryGetValue(out string? text) == true ? text : "";
    }

    protected override void OnUpdate()
    {
        if (!IsAllowed)
        {
            _errors.Clear();
            return;
        }
        while (_errors.TryDequeue(out var error))
            _manager.Record("error", new() { ["msg"] = error });
        _manager.Update();
    }

    protected override void OnPause(bool paused)
    {
        if (!paused)
            _manager.StartOnlineTime();
        else if (IsAllowed)
            _manager.RecordOnlineTime();
    }

    protected override void OnQuit() => Record("exit");

    protected override void Uninitialize()
    {
        SelfPlayerInfo.Instance.LoginCallback.Remove(RecordLogin);
        SelfPlayerInfo.Instance.BattleSettledCallback.Remove(RecordBattleEnd);
        LogHandler.Instance.Reported -= _errors.Enqueue;
    }

    private static void RecordBattleEnd(BattleEvalData battle)
    {
        var (level, result) = ($"{battle.Result.MapId}", battle.SelfTeam.WinType);
        if (result == Msg.WINTYPE.Fail)
            Record("levelsFail", new() { ["levelId"] = level, ["reason"] = $"{result}" });
        else
            Record("levelsComplete", new() { ["levelId"] = level });
    }

    private void RecordLogin()
    {
        if (!IsAllowed)
            return;
        _manager.Account = SelfPlayerInfo.Instance.UserId;
        _manager.Record("login");
        _manager.StartOnlineTime();
    }

    private static JsonObject? ReadLocation()
    {
        try
        {
            return JsonNode.Parse(Settings.GetText(LocationKey)) as JsonObject;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    // Contains only what is needed to count each machine once.
    private static JsonObject Describe() => new()
    {
        ["appId"] = AppUtil.GetStatisticsAppId(), ["platform"] = -1, ["channelId"] = Unknown, ["packageId"] = Unknown,
        ["apkVersion"] = Device.Version, ["sdkVersion"] = "4.0.8", ["ts"] = 0, ["ip"] = Unknown, ["deviceId"] = Device.UniqueId,
        ["idfaimei"] = Unknown, ["manufacturer"] = Unknown, ["brand"] = Unknown, ["network"] = Unknown,
        ["resolution"] = Unknown, ["gameArea"] = "0",

        // Used until the service has sent one, also if the game is closed before that.
        ["sessionId"] = RandomNumberGenerator.GetHexString(32),
    };
}
