using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>
/// The connection to the lobby server. It finds the server, signs in, and signs in again by itself when something is to be sent
/// and the connection is down.
/// </summary>
[AutoCreateSingleton, LateUpdate(LateGroup.Connectors)]
public sealed partial class HallConnector : MonoSingleton<HallConnector>, ILobbyLink
{
    private const float HeartbeatInterval = 20;

    // Only asked which lobby server to connect to.
    private readonly TcpNetwork _balance = new() { HeartbeatInterval = HeartbeatInterval };

    /// <summary>Where managers register for what they handle.</summary>
    public TcpNetwork HallNetwork { get; } = new() { HeartbeatInterval = HeartbeatInterval };

    /// <summary>The callback hears null when no reply comes.</summary>
    public static void SendMsg(CSTcpMsg msg, CSTcpMsg.Callback? callback)
    {
        var link = Instance.HallNetwork;

        // What somebody still wanted when he left is not done for whoever signs in next.
        if (!link.Connected && !OnlineState.IsInstanceActive)
        {
            callback?.Invoke(null);
            return;
        }
        if (link.State == NetworkState.Disconnected)
            Instance.Login(Msg.LOGINTYPE.LoginReconnect, TellLostLink);
        link.Send(msg, callback);
    }

    /// <summary>Does nothing while the reply to such a request is awaited, whose callback stays the one that is told.</summary>
    public static void SendMsgNoRepeat(CSTcpMsg msg, CSTcpMsg.Callback? callback)
    {
        if (!Instance.HallNetwork.IsWaittingMsg(msg.Head.MsgId))
            SendMsg(msg, callback);
    }

    /// <summary>Requests that wait for a reply are told that none comes.</summary>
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
        HallNetwork.Received += PassOn;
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

    // The login's reply fills the player's data on a way of its own.
    private static void PassOn(CSTcpMsg msg)
    {
        if (msg.Head.MsgId != Msg.CSMsgID.RspLogin)
            Server.Receive(msg);
    }

    private static void TellLostLink(CSTcpMsg? reply)
    {
        if (reply == null)
            UIPopupTips.Show(Texts.Get("NetworkErrorWithCode", Instance.HallNetwork.GetErrorCode()));
    }

    [CsTcpMsgCallback(Msg.CSMsgID.NtfKickoff)]
    private void OnKickOff(CSTcpMsg msg)
    {
        var reason = msg.Ntf.KickOff?.Reason ?? Msg.REASON.Null;
        GiveUpLogin();

        // OnlineState connects again.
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
            Msg.REASON.ServerStoping => "Login_HouseClosed",
            _ => "Login_SentAway",
        };
        UIPopupDialog.Open1(null, Texts.Get(text), Texts.Get("Ok"));
    }
}
