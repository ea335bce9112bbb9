using System.Collections.Concurrent;
using System.Net.NetworkInformation;
using System.Text.Json;
using System.Text.Json.Nodes;
using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>
/// Tells a service how the game is used, if the player has named one in his settings: <c>StatisticService = https://address/ key
/// vector</c>. Nobody else is told anything, and nothing is kept for
/// them. Each account on the machine is asked first.
/// </summary>
public sealed class StatisticHost : MonoSingleton<StatisticHost>
{
    private const string ServiceKey = "StatisticService";
    private const string LocationKey = "Location";

    // What the service calls whatever it is not told.
    private const string Unknown = "unKnown";

    // They come from any thread.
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
        SelfPlayerInfo.Instance.LoginCallback.Add(Instance.NoteLogin);
        SelfPlayerInfo.Instance.BattleSettledCallback.Add(NoteEnd);
        LogHandler.Instance.Reported += Instance._errors.Enqueue;
    }

    /// <summary>What the player has decided, wherever he signs in.</summary>
    public static void Allow(bool isAllowed)
    {
        SelfPlayerInfo.Instance.UpdateUserSetting(SelfPlayerInfo.Usage, isAllowed ? "1" : "0");
        Instance.NoteLogin();
    }

    /// <summary>Something that every game knows of.</summary>
    public static void Note(string kind, JsonObject? fields = null)
    {
        if (HasInstance && IsAllowed)
            Instance._manager.Record(kind, fields);
    }

    /// <summary>Something that only this game knows of.</summary>
    public static void Tell(string name, JsonObject data)
    {
        if (HasInstance && IsAllowed && Instance._manager.Account != "")
            Instance._manager.RecordOther(name, data);
    }

    /// <summary>
    /// How good the line to a battle was, and where. The machine doesn't know where it is, so that is only told if the player has
    /// written it in his settings: <c>Location = {"state": "…", "province": "…", "city": "…"}</c>.
    /// </summary>
    public static void TellLine(TcpNetwork line)
    {
        if (!HasInstance || ReadLocation() is not { } location)
            return;
        Tell("LocNet", new()
        {
            ["state"] = Part("state"), ["province"] = Part("province"), ["city"] = Part("city"),
            ["max"] = line.MaxDelayMs, ["min"] = line.MinDelayMs, ["avg"] = line.AverageDelayMs,
            ["netType"] = NetworkInterface.GetIsNetworkAvailable() ? "wifi" : "",
        });

        string Part(string name) => (location[name] as JsonValue)?.TryGetValue(out string? text) == true ? text : "";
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

    protected override void OnQuit() => Note("exit");

    protected override void Uninitialize()
    {
        SelfPlayerInfo.Instance.LoginCallback.Remove(NoteLogin);
        SelfPlayerInfo.Instance.BattleSettledCallback.Remove(NoteEnd);
        LogHandler.Instance.Reported -= _errors.Enqueue;
    }

    private static void NoteEnd(BattleEvalData battle)
    {
        var (level, result) = ($"{battle.Result.MapId}", battle.SelfTeam.WinType);
        if (result == Msg.WINTYPE.Fail)
            Note("levelsFail", new() { ["levelId"] = level, ["reason"] = $"{result}" });
        else
            Note("levelsComplete", new() { ["levelId"] = level });
    }

    private void NoteLogin()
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

    // Of the player's machine no more than it takes to count it once.
    private static JsonObject Describe() => new()
    {
        ["appId"] = "", ["platform"] = -1, ["channelId"] = Unknown, ["packageId"] = Unknown, ["apkVersion"] = Device.Version,
        ["sdkVersion"] = "4.0.8", ["ts"] = 0, ["ip"] = Unknown, ["deviceId"] = Device.UniqueId, ["idfaimei"] = Unknown,
        ["manufacturer"] = Unknown, ["brand"] = Unknown, ["network"] = Unknown, ["resolution"] = Unknown, ["gameArea"] = "0",
        ["sessionId"] = "",
    };
}
