using System.Collections;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Skirmish.Client;

/// <summary>
/// Takes the player to where he can write to the makers. Their service wants to know first who he is: it gives out a token, which
/// is good for a while and opens the page.
/// </summary>
public static class Feedback
{
    private const string LockKey = "_req_get_fb_token_";
    private const float Patience = 30;
    private const int Success = 200;

    private static readonly HttpClient Http = new() { Timeout = TimeSpan.FromSeconds(Patience) };

    private static Routine? _asking;

    /// <summary>This edition of the game has makers who can be written to.</summary>
    public static bool IsOffered => (WantsForm ? Config.FeedbackPage : Config.FeedbackService) != "";

    private static GlobalConfig Config => GlobalConfig.Instance;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    private static bool WantsForm => Localization.Instance.CurrentLanguage == "Japanese";

    public static void Open()
    {
        if (WantsForm)
            Browser.Open(DescribeForm());
        else if (Self.IsFBExpired)
            Scheduler.Instance.StartCoroutine(Register(), ref _asking);
        else
            ShowDesk();
    }

    /// <summary>Who asks, signed with a key that both sides know.</summary>
    public static Dictionary<string, string> Describe(long time)
    {
        var user = AppConst.AuthId != "" ? AppConst.AuthId : Self.UserId;
        var (channel, game) = (AppUtil.GetDownloadChannelId(), Config.FeedbackGame);
        var signed = $"appid={Self.ServiceAppId}&appkey={Self.ServiceKey}&channel={channel}&channelUserId={user}&gameid={game}"
            + $"&playerid={Self.UserId}&serverid=0&timeStamp={time}";
        return new()
        {
            ["appid"] = Self.ServiceAppId, ["channel"] = channel, ["channelUserId"] = user, ["gameid"] = game,
            ["level"] = $"{Self.PlayerInfo.Level}", ["nick"] = Self.UserName, ["playerid"] = Self.UserId, ["serverid"] = "0",
            ["timeStamp"] = time.ToString(CultureInfo.InvariantCulture), ["sign"] = Utility.GetMd5(signed),
            ["device"] = Device.UniqueId, ["language"] = "zh-cn", ["version"] = "1.1.1.20170526_alpha",
        };
    }

    /// <summary>Keeps the token, if there is one in the answer.</summary>
    /// <returns>What the service has to say when there is none.</returns>
    public static string Take(string answer)
    {
        var reply = JsonNode.Parse(answer)!;
        if ((int)reply["code"]! != Success)
            return (string)reply["msg"]!;
        if (reply["data"] is JsonObject data)
        {
            (Self.FBToken, Self.FBExpiredTime, Self.FBGotTime) = ((string)data["token"]!, (int)data["expired"]!, Self.GetSvrTime());
            (Self.FBApiUrl, Self.FBImUrl) = ((string)data["api_url"]!, (string)data["im_url"]!);
        }
        return "";
    }

    private static IEnumerator Register()
    {
        UIScreenLock.Add(LockKey, Patience);
        var asked = Ask();
        while (!asked.IsCompleted)
            yield return null;
        UIScreenLock.Remove(LockKey);
        if (asked.Result is not { } answer)
            yield break;
        try
        {
            if (Take(answer) is { Length: > 0 } why)
                UIPopupTips.Show(why);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or FormatException or ArgumentNullException)
        {
            Log.Exception(e, "The service for players has given no sensible answer");
        }
        if (!Self.IsFBExpired)
            ShowDesk();
    }

    // Null when nobody answers.
    private static async Task<string?> Ask()
    {
        if (!Uri.TryCreate(Config.FeedbackService, UriKind.Absolute, out var service) || service.Scheme != Uri.UriSchemeHttps && !service.IsLoopback)
            return null;
        try
        {
            using var form = new FormUrlEncodedContent(Describe(DateTimeOffset.Now.ToUnixTimeSeconds()));
            using var reply = await Http.PostAsync(new Uri(service, "/Auth/register"), form).ConfigureAwait(false);
            return reply.IsSuccessStatusCode ? await reply.Content.ReadAsStringAsync().ConfigureAwait(false) : null;
        }
        catch (Exception e) when (e is HttpRequestException or TaskCanceledException)
        {
            return null;
        }
    }

    private static void ShowDesk() => Browser.Open(WithQuery(
        Self.FBApiUrl, ("token", Self.FBToken), ("playerid", Self.UserId), ("im_url", Self.FBImUrl), ("language", "zh-cn")));

    private static string DescribeForm() => WithQuery(
        Config.FeedbackPage, ("text264", Self.UserName), ("text263", Self.UserId),
        ("text265", $"{Environment.MachineName}({RuntimeInformation.OSArchitecture})"), ("text266", RuntimeInformation.OSDescription));

    private static string WithQuery(string address, params (string Key, string Value)[] query) =>
        $"{address}?{string.Join('&', query.Select(pair => $"{pair.Key}={Uri.EscapeDataString(pair.Value)}"))}";
}
