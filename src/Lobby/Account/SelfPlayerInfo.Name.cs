namespace Skirmish.Lobby;

/// <content>How the player is called, and what he says of himself.</content>
public sealed partial class SelfPlayerInfo
{
    public readonly Signal RandomUserNameChangeCallback = new();

    /// <summary>How often he has chosen one: the next costs accordingly.</summary>
    public uint NicknameChangeCount { get; private set; }

    /// <summary>A name that nobody has.</summary>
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

    /// <summary>Without spaces and emoji, and no wider than names may be.</summary>
    public static string MakeUserNameLegal(string username) =>
        Util.RemoveEmoji(Util.CutToWidth(username.Replace(" ", ""), Tables.CommonCfgInfo.UsrNameMaxLen));

    /// <summary>The key of what is wrong with a name; null when nothing is.</summary>
    public static string? CheckUserNameError(string? username) =>
        string.IsNullOrEmpty(username) ? "UserNameEmpty"
        : Util.IsDigital(username) ? "UserNameAllDigit"
        : null;

    /// <summary>Sends nothing that cannot be a name.</summary>
    public void ModifyUserNameReq(string username, Action<Msg.CSRspUsrNameSet?>? callback = null)
    {
        var name = MakeUserNameLegal(username);
        if (!Offline && CheckUserNameError(name) == null)
            Server.AskAndWait(new Msg.CSReqUsrNameSet { UsrName = name }, callback, WhatIsWrong);
    }

    public void RandomUserNameReq()
    {
        if (!Offline)
            Server.Fetch(new Msg.CSReqUsrNameRandom { UsrName = CurrentRandomUserName });
    }

    public void ReqModifySign(string newSign, Action<Msg.CSRspSign?>? callback = null) =>
        Server.Ask(new Msg.CSReqSign { Content = newSign }, callback);

    private static string WhatIsWrong(Msg.RESULT refusal) => refusal switch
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
        LobbyHost.Platform.SetUserInfo(PlayerInfo);
    }

    [OnMessage]
    private void RandomUserNameRsp(Msg.CSRspUsrNameRandom rsp) => CurrentRandomUserName = rsp.UsrName;

    [OnMessage]
    private void RspModifySign(Msg.CSRspSign rsp)
    {
        PlayerInfo.Sign = rsp.Content;
        PlayerInfo.NotifyChange();
    }

    [AtLogin(LoginStep.Card)]
    private void FillNameCount(Msg.CSRspLogin login) => NicknameChangeCount = login.Extra?.SetNameCount ?? 0;
}
