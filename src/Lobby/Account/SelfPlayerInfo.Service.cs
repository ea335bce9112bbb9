using System.Globalization;

namespace Skirmish.Lobby;

/// <content>Questionnaires, the feedback service, and the platform on which the game is published.</content>
public sealed partial class SelfPlayerInfo
{
    // A token is no longer used in the last seconds before it expires.
    private const int TokenMarginSeconds = 180;

    public readonly Signal<bool> QuestionnarieStateChangeCallback = new();

    /// <summary>Identifies the game to the feedback service. <see cref="ServiceKey"/> signs the requests, and is never sent.</summary>
    public string ServiceAppId { get; private set; } = "";
    public string ServiceKey { get; private set; } = "";

    /// <summary>The player's token for the feedback service.</summary>
    public string FBToken { get; set; } = "";
    public string FBApiUrl { get; set; } = "";
    public string FBImUrl { get; set; } = "";

    /// <summary>Seconds for which the token is valid, from <see cref="FBGotTime"/> on.</summary>
    public int FBExpiredTime { get; set; }
    public long FBGotTime { get; set; }

    public bool IsFBExpired => FBToken == "" || ServerClock.Instance.GetSvrTime() - FBGotTime > FBExpiredTime - TokenMarginSeconds;

    public bool FinishQuestionnaire
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            QuestionnarieStateChangeCallback.Raise(value);
        }
    }

    /// <param name="authDict">Credentials that prove that the other account belongs to the player.</param>
    /// <param name="retryCnt">Maximum number of attempts while the server does not reply.</param>
    /// <param name="success">Called when the accounts are linked.</param>
    public void ReqBindAccount(
        Msg.CHANELTYPE channelId, IReadOnlyDictionary<string, string> authDict, int retryCnt, Action? success = null)
    {
        var request = new Msg.CSReqBindAccount { ChannelType = channelId };
        foreach (var (key, value) in authDict)
            request.AuthSDKCode[key] = value;

        var refused = false;
        Server.RequestAndWait(request, done =>
        {
            if (done)
                success?.Invoke();
            else if (!refused && retryCnt > 1)
                ReqBindAccount(channelId, authDict, retryCnt - 1, success);
        }, _ =>
        {
            refused = true;
            return null;
        }, noReply: retryCnt > 1 ? "" : "NetworkRequestTimeOut");
    }

    /// <summary>
    /// Sends a summary of the player to the platform, unless it already has one for this occasion. The follow list must have arrived.
    /// </summary>
    public void TryUploadPlatformUserInfo(UserInfoUploadScene scene)
    {
        if (AccountPayBridge.Instance.CheckNeedUploadUserInfo(scene))
            UploadPlatformUserInfo(scene);
    }

    private void UploadPlatformUserInfo(UserInfoUploadScene scene)
    {
        if (!Logined || UserName == "" || !HasFollowList)
            return;
        AccountPayBridge.Instance.SetUserInfo(scene, new()
        {
            role_id = UserId, role_name = UserName, role_lvl = $"{PlayerInfo.Level}", power = $"{PlayerInfo.DanLv}",
            role_ctime = PlayerInfo.RegisterDateTime.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture),
            vip_lvl = $"{PlayerInfo.VipMemberInfo.Lv}",
            balance_name = "钻石", balance_num = $"{GetAttrValue(PlayerAttrType.Diamond)}", friend_list = [.. FollowList],
        });
    }

    [AtLogin(LoginStep.Platform)]
    private void FillService(Msg.CSRspLogin login) => (ServiceAppId, ServiceKey) = (login.ServiceAppId, login.ServiceKey);

    [OnMessage]
    private void RspBindAccount(Msg.CSRspBindAccount rsp)
    {
        LobbyHost.Ui.Tip(Texts.Get("BindAccountSuccess"));
        if (rsp.Datas.TryGetValue("access_token", out var token))
            AccountPayBridge.Instance.SetToken(token);
    }
}
