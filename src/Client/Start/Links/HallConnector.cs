using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>
/// The connection to the lobby server. Finds the server and logs in. Sending a message reconnects if the connection is lost.
/// </summary>
[AutoCreateSingleton, LateUpdate(LateGroup.Connectors)]
public sealed partial class HallConnector : MonoSingleton<HallConnector>, ILobbyLink
{
    private const float HeartbeatInterval = 20;

    // Only used to ask the balance server (a load balancer) for the address of a lobby server.
    private readonly TcpNetwork _balance = new() { HeartbeatInterval = HeartbeatInterval };

    /// <summary>Managers register their message handlers here.</summary>
    public TcpNetwork HallNetwork { get; } = new() { HeartbeatInterval = HeartbeatInterval };

    /// <summary>The callback receives null if there is no reply.</summary>
    public static void SendMsg(CSTcpMsg msg, CSTcpMsg.Callback? callback)
    {
        var link = Instance.HallNetwork;

        // Requests sent after a logout are dropped, so that they are not executed for the next account.
        if (!link.Connected && !OnlineState.IsInstanceActive)
        {
            callback?.Invoke(null);
            return;
        }
        if (link.State == NetworkState.Disconnected)
            Instance.Login(Msg.LOGINTYPE.LoginReconnect, ShowConnectionLost);
        link.Send(msg, callback);
    }

    /// <summary>Does nothing if the same kind of request is still waiting for its reply. The callback is not called then.</summary>
    public static void SendMsgNoRepeat(CSTcpMsg msg, CSTcpMsg.Callback? callback)
    {
        if (!Instance.HallNetwork.IsWaittingMsg(msg.Head.MsgId))
            SendMsg(msg, callback);
    }

    /// <summary>The callbacks of all pending requests receive null.</summary>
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
        HallNetwork.Received += Forward;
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
        CheckLogin();
    }

    // The login reply is handled by OnLoginRsp.
    private static void Forward(CSTcpMsg msg)
    {
        if (msg.Head.MsgId != Msg.CSMsgID.RspLogin)
            Server.Receive(msg);
    }

    private static void ShowConnectionLost(CSTcpMsg? reply)
    {
        if (reply == null)
            UIPopupTips.Show(Texts.Get("NetworkErrorWithCode", Instance.HallNetwork.GetErrorCode()));
    }

    [CsTcpMsgCallback(Msg.CSMsgID.NtfKickoff)]
    private void OnKickOff(CSTcpMsg msg)
    {
        var reason = msg.Ntf.KickOff?.Reason ?? Msg.REASON.Null;
        GiveUpLogin();

        // OnlineState reconnects.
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
        var text = reason switch
        {
            Msg.REASON.Relogin => "Login_Elsewhere",
            Msg.REASON.ServerStoping => "Login_ServerClosed",
            _ => "Login_SentAway",
        };
        UIPopupDialog.Open1(null, Texts.Get(text), Texts.Get("Ok"));
    }
}
