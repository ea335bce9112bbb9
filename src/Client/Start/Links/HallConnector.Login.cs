using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using Skirmish.Transport;

namespace Skirmish.Client;

/// <content>The login: the request, the queue of a full server, and the reply.</content>
public sealed partial class HallConnector
{
    // Seconds without a message from the server until the player is asked whether to go on waiting.
    private const double LoginTimeout = 30;

    // Seconds that the reason for a rejected login is shown. It may fill three lines.
    private const float ReasonSeconds = 8;

    private CSTcpMsg.Callback? _loginCallback;

    /// <summary>
    /// The real time of the login request, or of the last message from the login queue. Null if no login is in progress, infinite while the
    /// player is asked whether to go on waiting.
    /// </summary>
    private double? _waitingSince;

    public Msg.LOGINTYPE LoginType { get; private set; }

    /// <summary>Reconnection attempts since the last successful login.</summary>
    public int ReloginCnt { get; private set; }

    /// <summary>The real time of the last login attempt.</summary>
    public double LastLoginTime { get; private set; }

    /// <summary>The number of players ahead of this one in the login queue. 0 if there is no queue.</summary>
    public uint WaitPlayerCount { get; private set; }

    /// <param name="callback">Called with the reply, also if that rejects the login, or with null if no server could be reached.</param>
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
            _waitingSince = Clock.RealTime;
            HallNetwork.SendNow(Envelope.Wrap(LoginRequest(type)), null);
        });
    }

    private static Msg.CSReqLogin LoginRequest(Msg.LOGINTYPE type)
    {
        var login = new Msg.CSReqLogin
        {
            LoginType = type,

            // All clients send this value, also those on desktop systems.
            PlatformType = Msg.PLATFORMTYPE.Android,
            DeviceId = Device.UniqueId,
            VrnSdkDeviceId = Device.UniqueId,
            DeviceType = $"{RuntimeInformation.OSArchitecture}",
            OsVersion = $"{Environment.OSVersion}",
            NetType = NetworkInterface.GetIsNetworkAvailable() ? Msg.NETTYPE.Wifi : Msg.NETTYPE.Null,
            Resolution = $"{Display.Size.X}x{Display.Size.Y}",
            ChannelId = AppUtil.GetDownloadChannelId(),
            PackageId = nameof(Skirmish),
            SessionId = AppConst.LoginSessionId,
            ChannelUserId = Profile.LoginId,
            ChannelType = AppConst.LoginChannelType,
            PayChannel = (Msg.CHANELTYPE)AccountPayBridge.Instance.GetPayChannelId(),
            AuthSDKCode = { AccountPayBridge.Instance.AuthInfoDict },
            ApkVersion = Device.Version,
            ResourceVersion = ResManager.ReadResVer(),
        };
        login.AuthSDKCode["token"] = Profile.Secret;
        if (Profile.NextSecret != "")
            login.AuthSDKCode["next"] = Profile.NextSecret;
        return login;
    }

    private void CheckLogin()
    {
        if (_waitingSince == null)
            return;
        var isDisconnected = HallNetwork.State == NetworkState.Disconnected;
        var isTimedOut = Clock.RealTime - _waitingSince > LoginTimeout;

        // A reconnection has no dialog: OnlineState simply tries again.
        if (isDisconnected || (isTimedOut && LoginType == Msg.LOGINTYPE.LoginReconnect))
            GiveUpLogin();
        else if (isTimedOut)
            AskToWait();
    }

    private void AskToWait()
    {
        _waitingSince = double.PositiveInfinity;
        UIScreenLock.Remove(Msg.CSMsgID.ReqLogin);
        UIPopupDialog.Open2(null, Texts.Get("Login_NoAnswer"), Texts.Get("Wait_Longer"), Texts.Get("Cancel"), answer =>
        {
            if (_waitingSince == null)
                return;
            _waitingSince = Clock.RealTime;
            if (answer == UIPopupDialog.ButtonType.Yes)
            {
                UIScreenLock.Add(Msg.CSMsgID.ReqLogin);
                return;
            }
            AppConst.AccountAutoLogin = false;
            GiveUpLogin();
        });
    }

    // Also closes the question whether to go on waiting.
    private void EndWaiting()
    {
        var isAsked = _waitingSince == double.PositiveInfinity;
        _waitingSince = null;
        UIScreenLock.Remove(Msg.CSMsgID.ReqLogin);
        if (isAsked && UIPopupDialog.HasInstance)
            UIPopupDialog.Instance.Close();
    }

    private void GiveUpLogin()
    {
        Disconnect();
        CompleteLogin(null);
    }

    // The callback is cleared first, because it may start the next attempt.
    private void CompleteLogin(CSTcpMsg? reply)
    {
        var callback = _loginCallback;
        _loginCallback = null;
        callback?.Invoke(reply);
    }

    [CsTcpMsgCallback(Msg.CSMsgID.NtfPlayerWait)]
    private void OnNTFLoginQueue(CSTcpMsg msg)
    {
        WaitPlayerCount = msg.Ntf.NtfWait?.Count ?? 0;
        if (_waitingSince < Clock.RealTime)
            _waitingSince = Clock.RealTime;
    }

    // Registered as a handler and not as the request's callback, because the reply may take any time while the player is in the login
    // queue.
    [CsTcpMsgCallback(Msg.CSMsgID.RspLogin)]
    private void OnLoginRsp(CSTcpMsg msg)
    {
        EndWaiting();
        AccountPayBridge.Instance.MarkAuthInfoUsed();
        AppConst.ClearSession();
        if (msg.Rsp.ErrCode == Msg.RESULT.ServerClosing)
        {
            ForgetServers();
            Login(LoginType, _loginCallback);
        }
        else if (msg.Rsp is { ErrCode: 0, Login: { } login })
            OnAccepted(msg, login);
        else
            OnRejected(msg);
    }

    private void OnAccepted(CSTcpMsg msg, Msg.CSRspLogin login)
    {
        AppConst.AccountAutoLogin = true;
        AppConst.LoginSessionId = login.SessionId;
        ReloginCnt = 0;

        // The server knows this machine now, and the key may be replaced at any time.
        if (Profile.Key != "")
            AccountPayBridge.Instance.ClearAuthCache();
        Profile.OnLoggedIn(login.Id, login.MapLoginDatas.GetValueOrDefault("id", ""));
        RememberServer();
        HallNetwork.CryptKey = login.Key.ToByteArray();
        HallNetwork.Logined = true;
        SelfPlayerInfo.Instance.Login(login);
        if (LoginType == Msg.LOGINTYPE.LoginReconnect)
            RequestCdnUrls();
        CompleteLogin(msg);
    }

    // After a reconnection the server may be another one with other URLs, and a running replay still downloads files.
    private static void RequestCdnUrls() => Server.Fetch(
        new Msg.CSReqResourceVersionCheck { ApkVersion = Device.Version }, (Msg.CSRspResourceVersionCheck? files) =>
        {
            if (files != null)
                AppConst.SetCdnUrls(files);
        });

    private void OnRejected(CSTcpMsg msg)
    {
        Profile.OnRejected();
        Disconnect();
        CompleteLogin(msg);
        OnlineState.ProcessLogout(platformLogout: msg.Rsp.ErrCode == Msg.RESULT.AuthenticFail);

        // After the logout, because that closes all screens.
        ShowReason(msg.Rsp.ErrCode, [.. (msg.Rsp.Login?.Notice?.Data ?? []).Select(notice => new NoticeData(notice))]);
    }

    // Some rejections come with a notice and end the game, for example if the server runs another version. The built-in server never sends
    // ServerStop, AccountFrozed or DevFrozed, but others may.
    private static void ShowReason(Msg.RESULT result, IReadOnlyList<NoticeData> notices)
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
            UIPopupTips.Show(Texts.Get("LoginFail") + (Profile.RejectedKey != "" && result == Msg.RESULT.AuthenticFail
                ? Texts.Get("Login_WrongKey")
                : GameUtil.GetErrorCodeMsg((uint)result)), ReasonSeconds);
    }
}
