using Google.Protobuf;
using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>The connections to a battle's server: TCP for the login and the results, UDP for the players' input.</summary>
[AutoCreateSingleton, LateUpdate(LateGroup.Connectors)]
[CSUdpMsgHandler]
public sealed class BattleConnector : MonoSingleton<BattleConnector>, IBattleLink
{
    private const float HeartbeatInterval = 10;

    // Seconds until a login without a reply is cancelled.
    private const double LoginTimeout = 30;

    private bool _readySent;

    /// <param name="reply">Null if the login failed. The result is the reason, or 0 if no server could be reached.</param>
    public delegate void LoginCallback(Msg.CSRspPvpLogin? reply, Msg.RESULT result);

    public TcpNetwork TcpNetwork { get; } = new() { HeartbeatInterval = HeartbeatInterval };
    public UdpNetwork UdpNetwork { get; } = new();
    public BattleLoginParam? LoginParam { get; private set; }

    /// <summary>Called once, with the result of the current login.</summary>
    public LoginCallback? Callback { get; private set; }

    /// <summary>Reconnection attempts since the last successful login.</summary>
    public int ReloginCnt { get; private set; }

    /// <summary>The real time of the last login attempt.</summary>
    public double LastLoginTime { get; private set; }

    /// <summary>True if voice chat is disabled in this battle.</summary>
    public static bool ForbidVoice { get; private set; }

    public Action<Msg.UdpPvpActionsNtf>? SequenceReceived { get; set; }

    public static void SendMsg(CSTcpMsg msg, CSTcpMsg.Callback? callback = null)
    {
        if (Instance.TcpNetwork.State == NetworkState.Disconnected)
            Instance.Relogin(null);
        Instance.TcpNetwork.Send(msg, callback);
    }

    public static void SendMsg(IMessage request, CSTcpMsg.Callback? callback = null) => SendMsg(Envelope.Wrap(request), callback);

    public void Login(BattleLoginParam param, LoginCallback callback)
    {
        (LoginParam, ReloginCnt) = (param, 0);
        Connect(callback);
    }

    public void Relogin(LoginCallback? callback)
    {
        ReloginCnt++;
        Connect(callback);
    }

    public void Disconnect()
    {
        TcpNetwork.Disconnect();
        UdpNetwork.Disconnect();
    }

    /// <summary>Tells the server that the player has seen the introduction and is ready. Sent once per login.</summary>
    public void RequestGameReady()
    {
        if (_readySent)
            return;
        _readySent = true;
        SendMsg(new Msg.CSHead { MsgId = Msg.CSMsgID.ReqPvpClientReady });
    }

    public bool Send(Msg.ClientUdpBody message)
    {
        if (!TcpNetwork.Logined || !UdpNetwork.Logined)
            return false;
        UdpNetwork.Send(message);
        return true;
    }

    protected override void Initialize()
    {
        TcpNetwork.RegisterMsgCallback(this);
        UdpNetwork.RegisterMsgCallback(this);
    }

    protected override void Uninitialize()
    {
        Disconnect();
        TcpNetwork.UnregisterMsgCallback(this);
        UdpNetwork.UnregisterMsgCallback(this);
    }

    protected override void OnLateUpdate()
    {
        TcpNetwork.Update();
        var isDisconnected = TcpNetwork.State == NetworkState.Disconnected && Callback != null;
        var isTimedOut = TcpNetwork.State == NetworkState.Logining && Clock.RealTime - LastLoginTime > LoginTimeout;
        if (isDisconnected || isTimedOut)
            CompleteLogin(null, 0);
        if (TcpNetwork.State == NetworkState.Disconnected && UdpNetwork.Logined)
            UdpNetwork.Disconnect();
        UdpNetwork.Update();
    }

    private void Connect(LoginCallback? callback)
    {
        _readySent = false;
        Callback = callback;
        LastLoginTime = Clock.RealTime;
        TcpNetwork.Connect(LoginParam!.TcpAddr, connected =>
        {
            if (connected)
                TcpNetwork.SendNow(Envelope.Wrap(LoginRequest(LoginParam.BattleId)), null);
            else
                CompleteLogin(null, 0);
        });
    }

    private static Msg.CSReqPvpLogin LoginRequest(uint battleId) => new()
    {
        Id = SelfPlayerInfo.Instance.UserId,
        PvpId = battleId,
        Set = { new Msg.CSDTSetData { Type = Msg.SETTYPE.Voice, Value1 = GameSettings.Instance.VoiceOn ? 1 : 0 } },
    };

    // The callback is cleared first, because it may start the next attempt.
    private void CompleteLogin(Msg.CSRspPvpLogin? reply, Msg.RESULT result)
    {
        if (reply == null)
            Disconnect();
        var callback = Callback;
        Callback = null;
        callback?.Invoke(reply, result);
    }

    [CsTcpMsgCallback(Msg.CSMsgID.RspPvpLogin)]
    private void OnPvpLoginRsp(CSTcpMsg msg)
    {
        _readySent = false;
        if (msg.Rsp is not { ErrCode: 0, PvpLogin: { } reply })
        {
            CompleteLogin(null, msg.Rsp.ErrCode);
            return;
        }

        (ReloginCnt, ForbidVoice) = (0, reply.VoiceForbidden);
        TcpNetwork.CryptKey = reply.TcpKey.ToByteArray();
        TcpNetwork.Logined = true;
        var userId = SelfPlayerInfo.Instance.UserId;
        var self = reply.Players.LastOrDefault(player => player.Id == userId);
        UdpNetwork.Login(LoginParam!.UdpAddr, reply.PvpId, self?.Index ?? 0, reply.UdpKey.ToByteArray(), userId);
        CompleteLogin(reply, 0);
    }

    // BattleState detects the lost connection and logs in again.
    [CsTcpMsgCallback(Msg.CSMsgID.NtfKickoff)]
    private void OnKickOff(CSTcpMsg msg) => Disconnect();

    [CSUdpMsgCallback(Msg.UDPMsgType.ActionsNtf)]
    private void OnActions(Msg.ServerUdpBody msg)
    {
        if (msg.PvpActionsNtf is { } actions)
            SequenceReceived?.Invoke(actions);
    }
}
