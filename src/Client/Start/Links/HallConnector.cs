using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>
/// The link to the lobby. It finds the server, signs in, and signs in again by itself when something is to be sent and the link
/// is down.
/// </summary>
[AutoCreateSingleton, LateUpdate(LateGroup.Connectors)]
public sealed partial class HallConnector : MonoSingleton<HallConnector>, ILobbyLink
{
    private const float HeartbeatInterval = 20;

    // Seconds until a server that has let the player connect, and says nothing more, is doubted.
    private const double LoginPatience = 30;

    private readonly TcpNetwork _balance = new() { HeartbeatInterval = HeartbeatInterval };
    private CSTcpMsg.Callback? _loginCallback;

    /// <summary>
    /// Real time since which an answer to the sign-in is awaited; null while none is. Infinite while the player is asked whether he
    /// still waits.
    /// </summary>
    private double? _askedSince;

    /// <summary>Where managers register for what they handle.</summary>
    public TcpNetwork HallNetwork { get; } = new() { HeartbeatInterval = HeartbeatInterval };

    public Msg.LOGINTYPE LoginType { get; private set; }

    /// <summary>Attempts to come back since the last one that worked.</summary>
    public int ReloginCnt { get; private set; }

    /// <summary>Real time.</summary>
    public double LastLoginTime { get; private set; }

    /// <summary>Players before this one in the queue; 0 when there is none.</summary>
    public uint WaitPlayerCount { get; private set; }

    /// <summary>The callback hears null when no reply comes.</summary>
    public static void SendMsg(CSTcpMsg msg, CSTcpMsg.Callback? callback)
    {
        var link = Instance.HallNetwork;

        // At the door, requests wait until somebody has come in.
        if (link.State == NetworkState.Disconnected && OnlineState.IsInstanceActive)
            Instance.Login(Msg.LOGINTYPE.LoginReconnect, TellLostLink);
        link.Send(msg, callback);
    }

    /// <summary>Does nothing while the reply to such a request is awaited, whose callback stays the one that is told.</summary>
    public static void SendMsgNoRepeat(CSTcpMsg msg, CSTcpMsg.Callback? callback)
    {
        if (!Instance.HallNetwork.IsWaittingMsg(msg.Head.MsgId))
            SendMsg(msg, callback);
    }

    /// <param name="callback">Told the reply, good or bad, or null when no server can be reached.</param>
    public void Login(Msg.LOGINTYPE type, CSTcpMsg.Callback? callback)
    {
        (LoginType, _loginCallback, LastLoginTime, WaitPlayerCount) = (type, callback, Clock.RealTime, 0);
        ReloginCnt = type == Msg.LOGINTYPE.LoginReconnect ? ReloginCnt + 1 : 0;
        if (type != Msg.LOGINTYPE.LoginReconnect)
            UIScreenLock.Add(Msg.CSMsgID.ReqLogin);

        ConnectHallServer(connected =>
        {
            if (connected)
            {
                _askedSince = Clock.RealTime;
                HallNetwork.SendNow(LoginRequest(type), null);
                return;
            }
            GiveUpLogin();
        });
    }

    /// <summary>Whoever waits for a reply is told that none comes.</summary>
    public void Disconnect()
    {
        WaitPlayerCount = 0;
        EndWaiting();
        HallNetwork.Disconnect();
    }

    void ILobbyLink.Send(CSTcpMsg msg, Action noReply) => SendMsg(msg, reply =>
    {
        if (reply == null)
            noReply();
    });

    protected override void Initialize()
    {
        HallNetwork.RegisterMsgCallback(this);
        HallNetwork.Received += Tell;
    }

    protected override void Uninitialize()
    {
        HallNetwork.UnregisterMsgCallback(this);
        Disconnect();
    }

    protected override void OnLateUpdate()
    {
        _balance.Update();
        HallNetwork.Update();
        if (_askedSince != null && HallNetwork.State == NetworkState.Disconnected)
            GiveUpLogin();
        else if (WaitPlayerCount == 0 && Clock.RealTime - _askedSince > LoginPatience)
            DoubtLogin();
    }

    // Whoever stands at the door is asked. Behind his back it is simply tried again.
    private void DoubtLogin()
    {
        if (LoginType == Msg.LOGINTYPE.LoginReconnect)
        {
            GiveUpLogin();
            return;
        }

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

    // What signing in tells has gone to the player's data already.
    private static void Tell(CSTcpMsg msg)
    {
        if (msg.Head.MsgId != Msg.CSMsgID.RspLogin)
            Server.Receive(msg);
    }

    private static void TellLostLink(CSTcpMsg? reply)
    {
        if (reply == null)
            UIPopupTips.Show(Texts.Get("NetworkErrorWithCode", Instance.HallNetwork.GetErrorCode()));
    }

    // The callback may start the next attempt.
    private void TellLogin(CSTcpMsg? reply)
    {
        var callback = _loginCallback;
        _loginCallback = null;
        callback?.Invoke(reply);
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
        else if (msg.Rsp.ErrCode != 0)
            OnRefused(msg);
        else
            OnAccepted(msg);
    }

    private void OnAccepted(CSTcpMsg msg)
    {
        var login = msg.Rsp.Login;
        AppConst.AccountAutoLogin = true;
        AppConst.LoginSessionId = login.SessionId;
        if (login.MapLoginDatas.GetValueOrDefault("id", "") is { Length: > 0 } id)
            AppConst.AuthId = id;
        ReloginCnt = 0;
        Profile.CameIn(login.Id);
        RememberServer();
        HallNetwork.CryptKey = login.Key.ToByteArray();
        HallNetwork.Logined = true;
        SelfPlayerInfo.Instance.Login(login);
        TellLogin(msg);
    }

    private void OnRefused(CSTcpMsg msg)
    {
        Profile.Key = "";
        TellWhy(msg.Rsp.ErrCode, [.. (msg.Rsp.Login?.Notice?.Data ?? []).Select(notice => new NoticeData(notice))]);
        Disconnect();
        TellLogin(msg);
        OnlineState.ProcessLogout(platformLogout: msg.Rsp.ErrCode == Msg.RESULT.AuthenticFail);
    }

    // Some refusals come with a word from the town, and with the end of the game.
    private static void TellWhy(Msg.RESULT result, IReadOnlyList<NoticeData> notices)
    {
        if (result is Msg.RESULT.ServerStop or Msg.RESULT.ApkVersionLimit && notices.Count > 0)
            UINotice.Show(notices, needQuit: true);
        else if (result is Msg.RESULT.AccountFrozed or Msg.RESULT.DevFrozed)
        {
            UIPopupDialog.Open1(null, notices.Count > 0 ? notices[0].Content : "", Texts.Get("Ok"), _ => Display.Window?.Close());
            UIPopupDialog.SetAlignment(Align.Left);
        }
        else
            UIPopupTips.Show(Texts.Get("LoginFail") + GameUtil.GetErrorCodeMsg((uint)result));
    }

    [CsTcpMsgCallback(Msg.CSMsgID.NtfPlayerWait)]
    private void OnNTFLoginQueue(CSTcpMsg msg) => WaitPlayerCount = msg.Ntf.NtfWait?.Count ?? 0;

    [CsTcpMsgCallback(Msg.CSMsgID.NtfKickoff)]
    private void OnKickOff(CSTcpMsg msg)
    {
        var reason = msg.Ntf.KickOff?.Reason ?? Msg.REASON.Null;
        Disconnect();

        // Being online, the player comes back by himself.
        if (reason == Msg.REASON.Inactive)
            return;

        ClearDynamicServerUrl();
        if (reason == Msg.REASON.RedirectHallServer)
        {
            Login(Msg.LOGINTYPE.LoginReconnect, null);
            return;
        }
        AppConst.AccountAutoLogin &= reason == Msg.REASON.ServerStoping;
        OnlineState.ProcessLogout(platformLogout: false);
        if (reason != Msg.REASON.ServerStoping)
            UIPopupDialog.Open1(null, Texts.Get(reason == Msg.REASON.Relogin ? "Login_Elsewhere" : "Login_SentAway"), Texts.Get("Ok"));
    }
}
