namespace Skirmish.Lobby;

/// <content>The player's name and signature.</content>
public sealed partial class SelfPlayerInfo
{
    public readonly Signal RandomUserNameChangeCallback = new();

    /// <summary>Number of name changes so far. It determines the price of the next one.</summary>
    public uint NicknameChangeCount { get; private set; }

    /// <summary>The last suggestion for a name.</summary>
    public string CurrentRandomUserName
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            RandomUserNameChangeCallback.Raise();
        }
    } = "";

    /// <summary>Removes spaces and emoji, and cuts the name to the maximum width.</summary>
    public static string MakeUserNameLegal(string username) =>
        Util.RemoveEmoji(Util.CutToWidth(username.Replace(" ", ""), Tables.CommonCfgInfo.UsrNameMaxLen));

    /// <summary>Returns the text key of the error, or null if the name is valid.</summary>
    public static string? CheckUserNameError(string? username) =>
        string.IsNullOrEmpty(username) ? "UserNameEmpty"
        : Util.IsDigital(username) ? "UserNameAllDigit"
        : null;

    /// <summary>Sends nothing if the name is invalid.</summary>
    public void ModifyUserNameReq(string username, Action<Msg.CSRspUsrNameSet?>? callback = null)
    {
        var name = MakeUserNameLegal(username);
        if (!Offline && CheckUserNameError(name) == null)
            Server.RequestAndWait(new Msg.CSReqUsrNameSet { UsrName = name }, callback, GetErrorKey);
    }

    /// <summary>Requests an unused name. If the server does not suggest one, the client does.</summary>
    public void RandomUserNameReq()
    {
        if (Offline || Server.IsPending(Msg.CSMsgID.ReqUsrnameRandom))
            return;
        Server.Fetch(new Msg.CSReqUsrNameRandom { UsrName = CurrentRandomUserName }, done =>
        {
            if (!done)
                CurrentRandomUserName = RandomRoleName.GetOneRandomName();
        });
    }

    public void ReqModifySign(string newSign, Action<Msg.CSRspSign?>? callback = null) =>
        Server.Request(new Msg.CSReqSign { Content = newSign }, callback);

    private static string GetErrorKey(Msg.RESULT refusal) => refusal switch
    {
        Msg.RESULT.UsrnameUsed => "UserNameAlreadyUsed",
        Msg.RESULT.Dirtyword => "DirtyWordsInUserName",
        _ => "UserNameInvalid",
    };

    [OnMessage]
    private void ModifyUserNameRsp(Msg.CSRspUsrNameSet rsp)
    {
        NicknameChangeCount = rsp.Count;
        PlayerInfo.UserName = rsp.UsrName;
        PlayerInfo.NotifyChange();
        UploadPlatformUserInfo(UserInfoUploadScene.Login);
    }

    [OnMessage]
    private void RandomUserNameRsp(Msg.CSRspUsrNameRandom rsp) => CurrentRandomUserName = rsp.UsrName;

    [OnMessage]
    private void RspModifySign(Msg.CSRspSign rsp)
    {
        PlayerInfo.Sign = rsp.Content;
        PlayerInfo.NotifyChange();
    }

    [AtLogin(LoginStep.PlayerData)]
    private void FillNameCount(Msg.CSRspLogin login) => NicknameChangeCount = login.Extra?.SetNameCount ?? 0;
}
