using System.Collections;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Skirmish.Client;

/// <summary>
/// Sends feedback to the developers or the owner of the server. The service first issues a token, which is reused until it expires.
/// </summary>
[ResourceConfig("UI/Hall/UIFeedback")]
public sealed class UIFeedback : UIMenu<UIFeedback>
{
    private const string LockKey = "_req_get_fb_token_";
    private const float TimeoutSeconds = 30;

    private static readonly HttpClient Http = ServerCertificate.CreateHttpClient(TimeSpan.FromSeconds(TimeoutSeconds));

    public InputField Input;

    private static GlobalConfig Config => GlobalConfig.Instance;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    /// <summary>Opens the feedback web page if there is one and the game's language is Japanese. Otherwise opens this popup.</summary>
    public static void Open()
    {
        if (Localization.Instance.CurrentLanguage == "Japanese" && Config.FeedbackPage != "")
            Browser.Open(GetPageUrl());
        else
            ShowPopup();
    }

    protected override void OnVisable() => Focus.Set(Input.SceneNode);

    // A battle may begin before the service has replied.
    protected override void OnInvisable() => UIScreenLock.Remove(LockKey);

    [Control]
    private void OnClickSend()
    {
        if (Input.Text.Trim() is not { Length: > 0 } text)
            return;
        StopRoutines();
        StartRoutine(Send(text));
    }

    private IEnumerator Send(string text)
    {
        UIScreenLock.Add(LockKey, TimeoutSeconds);
        var (sent, message) = (false, "");
        if (Self.IsFBExpired)
        {
            var service = Config.FeedbackService == "" ? AppConst.CdnUrl : Config.FeedbackService;
            var registration = Post(service + ServiceForm.RegisterPath, CreateRegistrationForm());
            while (!registration.IsCompleted)
                yield return null;
            SaveToken(registration.Result.Data);
            message = registration.Result.Msg;
        }
        if (Self.FBToken != "")
        {
            var feedback = Post(Self.FBApiUrl, new() { ["token"] = Self.FBToken, ["playerid"] = Self.UserId, ["content"] = text });
            while (!feedback.IsCompleted)
                yield return null;
            (sent, message) = (feedback.Result.Data != null, feedback.Result.Msg);
        }

        UIScreenLock.Remove(LockKey);
        UIPopupTips.Show(sent ? Texts.Get("Feedback_Sent") : message != "" ? Markup.Literal(message) : Texts.Get("Feedback_Failed"));
        if (sent)
        {
            Close();
            yield break;
        }

        // The token may be invalid, so the next attempt requests a new one.
        Self.FBToken = "";
    }

    private static Dictionary<string, string> CreateRegistrationForm()
    {
        var form = new Dictionary<string, string>
        {
            ["appid"] = Self.ServiceAppId,
            ["channel"] = AppUtil.GetDownloadChannelId(),
            ["channelUserId"] = AppConst.AuthId,
            ["gameid"] = Config.FeedbackGame,
            ["level"] = $"{Self.PlayerInfo.Level}",
            ["nick"] = Self.UserName,
            ["playerid"] = Self.UserId,
            ["serverid"] = "0",
            ["timeStamp"] = DateTimeOffset.Now.ToUnixTimeSeconds().ToString(CultureInfo.InvariantCulture),
            ["device"] = Device.UniqueId,
            ["language"] = "zh-cn",
            ["version"] = "1.1.1.20170526_alpha",
        };
        form["sign"] = ServiceForm.Sign(form.GetValueOrDefault, Self.ServiceKey);
        return form;
    }

    private static void SaveToken(JsonObject? registration)
    {
        Self.FBToken = $"{registration?["token"]}";
        Self.FBApiUrl = $"{registration?["api_url"]}";
        Self.FBImUrl = $"{registration?["im_url"]}";
        Self.FBExpiredTime = int.TryParse($"{registration?["expired"]}", out var seconds) ? seconds : 0;
        Self.FBGotTime = ServerClock.Instance.GetSvrTime();
    }

    /// <summary>
    /// Sends a form. Data is null if there was no reply or the request was rejected. Msg may then contain a message for the player.
    /// </summary>
    private static async Task<(JsonObject? Data, string Msg)> Post(string address, Dictionary<string, string> form)
    {
        try
        {
            using var body = new FormUrlEncodedContent(form);
            using var reply = await Http.PostAsync(address, body).ConfigureAwait(false);
            var json = JsonNode.Parse(await reply.Content.ReadAsStringAsync().ConfigureAwait(false)) as JsonObject;
            return ($"{json?["code"]}" == $"{ServiceForm.Success}" ? json!["data"] as JsonObject : null, $"{json?["msg"]}");
        }
        catch (Exception e) when (e is HttpRequestException or TaskCanceledException)
        {
            return (null, "");
        }
        // The reply is damaged, or contains an invalid address. ArgumentException: a JSON object with duplicate keys.
        catch (Exception e) when (e is JsonException or InvalidOperationException or ArgumentException or UriFormatException)
        {
            Log.Exception(e, "Feedback");
            return (null, "");
        }
    }

    private static string GetPageUrl()
    {
        (string Key, string Value)[] query =
        [
            ("text264", Self.UserName),
            ("text263", Self.UserId),
            ("text265", $"{Environment.MachineName}({RuntimeInformation.OSArchitecture})"),
            ("text266", RuntimeInformation.OSDescription),
        ];
        return Config.FeedbackPage + "?" + string.Join('&', query.Select(pair => $"{pair.Key}={Uri.EscapeDataString(pair.Value)}"));
    }
}
