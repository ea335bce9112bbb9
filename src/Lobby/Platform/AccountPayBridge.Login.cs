using System.Globalization;
using System.Text.Json;

namespace Skirmish.Lobby;

/// <content>The login on the platform, which precedes the login on the lobby server.</content>
public sealed partial class AccountPayBridge
{
    /// <summary>Lets the platform decide how to log in.</summary>
    public const int AnyChannel = -1;

    /// <summary>The entry of <see cref="AuthInfoDict"/> that contains the channel.</summary>
    public const string ChannelIdEntry = "login_channel_id";

    private const string LoginChannelIdKey = "LAST_LOGIN_CHANNEL_ID";

    // Bit n is set if the player's summary was sent for the UserInfoUploadScene n.
    private int _userInfoUploadMask;
    private bool _authInfoUsed = true;
    private int[]? _channelTypes;
    private bool _isBinding;

    /// <summary>
    /// Raised when a login ends. The text contains the credentials as JSON, see <see cref="ParaseAuthParam"/>, or a message for the player
    /// if the login has failed.
    /// </summary>
    public readonly Signal<(eSDKLoginResult Result, string Param)> LoginCallBack = new();

    public readonly Signal LoginChannelUpdateCallBack = new();

    /// <summary>Raised when the player has chosen another account on the platform.</summary>
    public readonly Signal<string> SwitchAccountDlg = new();

    /// <summary>Raised when a logout from the platform ends, with true if it was successful.</summary>
    public readonly Signal<bool> LogoutCallback = new();

    /// <summary>The last channel on which the player has logged in. See <see cref="Msg.CHANELTYPE"/>.</summary>
    public static int LastLoginChannelId
    {
        get => Settings.GetInt(LoginChannelIdKey);
        set => Settings.Set(LoginChannelIdKey, value);
    }

    /// <summary>The login channels that players can choose. Guests need no choice: they log in with an account of their machine.</summary>
    public IReadOnlyList<int> LoginWays => [.. ChannelTypes.Where(channel => channel != (int)Msg.CHANELTYPE.Guest)];

    private int[] ChannelTypes => _channelTypes ??= Host.DoGetSupportChannelTypes() ?? [];

    /// <summary>The credentials from the platform, which the lobby server checks. They may contain secrets.</summary>
    public Dictionary<string, string> AuthInfoDict { get; } = [];

    public int CurrentChannelId { get; private set; }

    /// <summary>The player's id on the platform, as the lobby server has reported it.</summary>
    public string ChannelUserId { get; private set; } = "";

    /// <summary>True if there are credentials to which the lobby server has not replied yet.</summary>
    public bool HasAuthInfo => AuthInfoDict.Count > 0 && !_authInfoUsed;

    /// <summary>Starts a login on the platform. <see cref="LoginCallBack"/> is raised when it ends.</summary>
    /// <param name="channelId">0 for the last channel.</param>
    /// <param name="isBinding">Links the login to the account that is playing, instead of changing the account.</param>
    public void Login(int channelId, bool isBinding)
    {
        _isBinding = isBinding;
        if (channelId == 0)
            channelId = LastLoginChannelId;
        LobbyHost.RecordEvent("SdkLogin");
        AuthInfoDict.Clear();
        _authInfoUsed = false;
        if (_platformDict.TryGetValue(channelId, out var plugin))
            plugin.DoLogin();
        else
            Host.DoLogin(channelId, isBinding);
    }

    public void Logout()
    {
        ClearAuthCache();
        Host.DoLogout("");
    }

    public void ClearAuthCache() => AuthInfoDict.Clear();

    public void MarkAuthInfoUsed() => _authInfoUsed = true;

    /// <summary>Reads a JSON object. Returns an empty dictionary if the text is something else.</summary>
    public static Dictionary<string, string> ParaseAuthParam(string? param)
    {
        try
        {
            var entries = JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(param ?? "");
            return entries?.ToDictionary(entry => entry.Key, entry => entry.Value.ToString()) ?? [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    /// <summary>Returns the first supported channel if the credentials contain none.</summary>
    public static int GetChannelIdFromAuthDict(IReadOnlyDictionary<string, string> authDict) =>
        int.TryParse(authDict.GetValueOrDefault(ChannelIdEntry), CultureInfo.InvariantCulture, out var id) ? id : Instance.GetChannelType(0);

    /// <summary>Stores the credentials of a login for the lobby server.</summary>
    public void UpdateAuthDict(IReadOnlyDictionary<string, string> dict)
    {
        (_authInfoUsed, _userInfoUploadMask) = (false, 0);
        AuthInfoDict.Clear();
        foreach (var (name, value) in dict)
            AuthInfoDict[name] = value;
        CurrentChannelId = GetChannelIdFromAuthDict(dict);
        if (!_isBinding)
            LastLoginChannelId = CurrentChannelId;
    }

    /// <summary>Returns a supported login channel by its position. Positions outside the list return its first or last entry.</summary>
    public int GetChannelType(int idx) =>
        ChannelTypes.Length == 0 ? 0 : ChannelTypes[Math.Clamp(idx, 0, ChannelTypes.Length - 1)];

    /// <summary>The text of the button for a login channel.</summary>
    public static string GetChannelText(int channelId) => (Msg.CHANELTYPE)channelId switch
    {
        Msg.CHANELTYPE.Twitter => Texts.Get("LoginWay_Twitter"),
        Msg.CHANELTYPE.Line => Texts.Get("LoginWay_Line"),
        Msg.CHANELTYPE.VrnJp => Texts.Get("LoginWay_Account"),
        Msg.CHANELTYPE.Pelca => Texts.Get("LoginWay_PELCA"),
        var channel => $"{channel}",
    };

    public void SetToken(string token) => Host.SetToken(CurrentChannelId, token);

    /// <summary>False if the player's summary was already sent since the login on the platform. A new level is always sent.</summary>
    public bool CheckNeedUploadUserInfo(UserInfoUploadScene scene) =>
        scene == UserInfoUploadScene.LevelUp || (_userInfoUploadMask & (1 << (int)scene)) == 0;

    public void SetUserInfo(UserInfoUploadScene scene, UserInfo userInfo)
    {
        _userInfoUploadMask |= 1 << (int)scene;
        userInfo.upload_scene = $"{(int)scene}";
        Host.SetUserInfo(JsonRecord.Write(userInfo));
    }

    [AtLogin(LoginStep.Platform)]
    private void InitByLogin(Msg.CSRspLogin login)
    {
        ChannelUserId = login.MapLoginDatas.GetValueOrDefault("id", "") is { Length: > 0 } id ? id : login.Id;
        if (login.IsNewPlayer)
            Host.SetRegisterAccountId(login.Id);
        Host.SetLoginAccountId(login.Id);
        SetToken(JsonSerializer.Serialize(login.MapLoginDatas));
        ShowOrHideSuspendBall(false);
    }
}
