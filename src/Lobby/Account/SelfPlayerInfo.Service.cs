namespace Skirmish.Lobby;

/// <content>What the makers ask the player, what he tells them, and the accounts elsewhere that lead to this one.</content>
public sealed partial class SelfPlayerInfo
{
    // Seconds before its end at which a token is not used any more.
    private const int TokenMargin = 180;

    public readonly Signal<bool> QuestionnarieStateChangeCallback = new();

    /// <summary>By which the desk for complaints and praise knows the game. The key signs, and is never sent.</summary>
    public string ServiceAppId { get; private set; } = "";
    public string ServiceKey { get; private set; } = "";

    /// <summary>Opens that desk, at these two addresses.</summary>
    public string FBToken { get; set; } = "";
    public string FBApiUrl { get; set; } = "";
    public string FBImUrl { get; set; } = "";

    /// <summary>Seconds that the token is good for, from <see cref="FBGotTime"/> on.</summary>
    public int FBExpiredTime { get; set; }
    public long FBGotTime { get; set; }

    public bool IsFBExpired => FBToken == "" || ServerClock.Instance.GetSvrTime() - FBGotTime > FBExpiredTime - TokenMargin;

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

    /// <param name="authDict">What proves that the other account is his.</param>
    /// <param name="retryCnt">How often it is asked at most, while no answer comes.</param>
    /// <param name="success">Told when it is so.</param>
    public void ReqBindAccount(
        Msg.CHANELTYPE channelId, IReadOnlyDictionary<string, string> authDict, int retryCnt, Action? success = null)
    {
        var request = new Msg.CSReqBindAccount { ChannelType = channelId };
        foreach (var (key, value) in authDict)
            request.AuthSDKCode[key] = value;

        var refused = false;
        Server.AskAndWait(request, done =>
        {
            if (done)
                success?.Invoke();
            else if (!refused && retryCnt > 1)
                ReqBindAccount(channelId, authDict, retryCnt - 1, success);
        }, _ =>
        {
            refused = true;
            return null;
        });
    }

    [AtLogin(LoginStep.Platform)]
    private void FillService(Msg.CSRspLogin login) => (ServiceAppId, ServiceKey) = (login.ServiceAppId, login.ServiceKey);

    [OnMessage]
    private void RspBindAccount(Msg.CSRspBindAccount rsp) => LobbyHost.Ui.Tip(Texts.Get("BindAccountSuccess"));
}
