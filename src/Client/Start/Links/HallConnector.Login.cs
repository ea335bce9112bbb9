using Skirmish.Transport;

namespace Skirmish.Client;

/// <content>Signing in: the request, the queue before a full server, and the answer.</content>
public sealed partial class HallConnector
{
    // Seconds until a server that has let the player connect, and says nothing more, is doubted.
    private const double LoginPatience = 30;

    // Seconds. Why he is not let in may take him two lines, and what to do about it a third.
    private const float TimeToRead = 8;

    private CSTcpMsg.Callback? _loginCallback;

    /// <summary>
    /// Real time since which a word is awaited from the server that signs him in; null while none is. Infinite while the player is
    /// asked whether he still waits.
    /// </summary>
    private double? _askedSince;

    public Msg.LOGINTYPE LoginType { get; private set; }

    /// <summary>Attempts to come back since the last one that worked.</summary>
    public int ReloginCnt { get; private set; }

    /// <summary>Real time.</summary>
    public double LastLoginTime { get; private set; }

    /// <summary>Players before this one in the queue; 0 when there is none.</summary>
    public uint WaitPlayerCount { get; private set; }

    /// <param name="callback">Told the reply, good or bad, or null when no server can be reached.</param>
    public void Login(Msg.LOGINTYPE type, CSTcpMsg.Callback? callback)
    {
        LoginType = type;
        _loginCallback = callback;
        LastLoginTime = Clock.RealTime;
        WaitPlayerCount = 0;
        ReloginCnt = type == Msg.LOGINTYPE.LoginReconnect ? ReloginCnt + 1 : 0;
        if (type != Msg.LOGINTYPE.LoginReconnect)
            UIScreenLock.Add(Msg.CSMsgID.ReqLogin);

        ConnectHallServer(connected =>
        {
            if (!connected)
            {
                GiveUpLogin();
                return;
            }
            _askedSince = Clock.RealTime;
            HallNetwork.SendNow(Envelope.Put(LoginRequest(type)), null);
        });
    }

    private static Msg.CSReqLogin LoginRequest(Msg.LOGINTYPE type)
    {
        var login = new Msg.CSReqLogin
        {
            LoginType = type,
            DeviceId = Device.UniqueId,
            SessionId = AppConst.LoginSessionId,
            ChannelUserId = Profile.Id,
            AuthSDKCode = { ["token"] = Profile.Secret },
            ApkVersion = Device.Version,
            ResourceVersion = ResManager.ReadResVer(),
        };
        if (Profile.NextSecret != "")
            login.AuthSDKCode["next"] = Profile.NextSecret;
        if (Profile.Key != "")
        {
            login.AuthSDKCode["key"] = Profile.Key;
            StatisticHost.Tell("SdkLogin", []);
        }
        return login;
    }

    private void CheckLogin()
    {
        if (_askedSince == null)
            return;
        var isLost = HallNetwork.State == NetworkState.Disconnected;
        var isSilent = Clock.RealTime - _askedSince > LoginPatience;

        // Nobody looks at a reconnection: OnlineState simply tries again.
        if (isLost || (isSilent && LoginType == Msg.LOGINTYPE.LoginReconnect))
            GiveUpLogin();
        else if (isSilent)
            AskToWait();
    }

    private void AskToWait()
    {
        _askedSince = double.PositiveInfinity;
        UIScreenLock.Remove(Msg.CSMsgID.ReqLogin);
        UIPopupDialog.Open2(null, Texts.Get("Login_NoAnswer"), Texts.Get("Wait_Longer"), Texts.Get("Cancel"), answer =>
        {
            if (_askedSince == null)
                return;
            _askedSince = Clock.RealTime;
            if (answer == UIPopupDialog.ButtonType.Yes)
            {
                UIScreenLock.Add(Msg.CSMsgID.ReqLogin);
                return;
            }
            AppConst.AccountAutoLogin = false;
            GiveUpLogin();
        });
    }

    // The answer has come, or none will: the player need not say any more whether he waits.
    private void EndWaiting()
    {
        var isAsked = _askedSince == double.PositiveInfinity;
        _askedSince = null;
        UIScreenLock.Remove(Msg.CSMsgID.ReqLogin);
        if (isAsked && UIPopupDialog.HasInstance)
            UIPopupDialog.Instance.Close();
    }

    private void GiveUpLogin()
    {
        Disconnect();
        TellLogin(null);
    }

    // The callback may start the next attempt.
    private void TellLogin(CSTcpMsg? reply)
    {
        var callback = _loginCallback;
        _loginCallback = null;
        callback?.Invoke(reply);
    }

    [CsTcpMsgCallback(Msg.CSMsgID.NtfPlayerWait)]
    private void OnNTFLoginQueue(CSTcpMsg msg)
    {
        WaitPlayerCount = msg.Ntf.NtfWait?.Count ?? 0;
        if (_askedSince < Clock.RealTime)
            _askedSince = Clock.RealTime;
    }

    // However late it comes: the server may keep the player in its queue.
    [CsTcpMsgCallback(Msg.CSMsgID.RspLogin)]
    private void OnLoginRsp(CSTcpMsg msg)
    {
        EndWaiting();
        AppConst.LoginSessionId = "";
        if (msg.Rsp.ErrCode == Msg.RESULT.ServerClosing)
        {
            ForgetServers();
            Login(LoginType, _loginCallback);
        }
        else if (msg.Rsp is { ErrCode: 0, Login: { } login })
            OnAccepted(msg, login);
        else
            OnRefused(msg);
    }

    private void OnAccepted(CSTcpMsg msg, Msg.CSRspLogin login)
    {
        AppConst.AccountAutoLogin = true;
        AppConst.LoginSessionId = login.SessionId;
        if (login.MapLoginDatas.GetValueOrDefault("id", "") is { Length: > 0 } id)
            AppConst.AuthId = id;
        ReloginCnt = 0;
        if (Profile.Key != "")
            StatisticHost.Tell("SdkLoginSuccess", []);
        Profile.CameIn(login.Id);
        RememberServer();
        HallNetwork.CryptKey = login.Key.ToByteArray();
        HallNetwork.Logined = true;
        SelfPlayerInfo.Instance.Login(login);
        if (LoginType == Msg.LOGINTYPE.LoginReconnect)
            AskForFiles();
        TellLogin(msg);
    }

    // It may be another house by now, which has its files elsewhere. Whoever watches a battle waits for the rest of it.
    private static void AskForFiles() => Server.Fetch(
        new Msg.CSReqResourceVersionCheck { ApkVersion = Device.Version }, (Msg.CSRspResourceVersionCheck? files) =>
        {
            if (files != null)
                AppConst.FindFiles(files);
        });

    private void OnRefused(CSTcpMsg msg)
    {
        Profile.ForgetKey();
        Disconnect();
        TellLogin(msg);
        OnlineState.ProcessLogout(platformLogout: msg.Rsp.ErrCode == Msg.RESULT.AuthenticFail);

        // At the title, for on the way there all screens are closed.
        TellWhy(msg.Rsp.ErrCode, [.. (msg.Rsp.Login?.Notice?.Data ?? []).Select(notice => new NoticeData(notice))]);
    }

    // Some refusals come with a notice, and with the end of the game: a house says so when its game is another version. To stop for
    // good, and to freeze accounts, is what servers with a staff do.
    private static void TellWhy(Msg.RESULT result, IReadOnlyList<NoticeData> notices)
    {
        if (result is Msg.RESULT.ServerStop or Msg.RESULT.ApkVersionLimit && notices.Count > 0)
            UINotice.Show(notices, needQuit: true);
        else if (result is Msg.RESULT.AccountFrozed or Msg.RESULT.DevFrozed)
        {
            UIPopupDialog.Open1(null, notices.Count > 0 ? notices[0].Content : "", Texts.Get("Ok"), answer =>
            {
                if (answer == UIPopupDialog.ButtonType.Ok)
                    Display.Window?.Close();
            });
            UIPopupDialog.SetAlignment(Align.Left);
        }
        else
            UIPopupTips.Show(Texts.Get("LoginFail") + (Profile.RefusedKey != "" && result == Msg.RESULT.AuthenticFail
                ? Texts.Get("Login_WrongKey")
                : GameUtil.GetErrorCodeMsg((uint)result)), TimeToRead);
    }
}
