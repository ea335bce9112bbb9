using Google.Protobuf;

namespace Skirmish.Players;

/// <summary>
/// A client without graphics, which logs in, sends requests and plays battles over real sockets. One process can run many of them, each
/// with its own battle.
/// </summary>
public sealed partial class HeadlessPlayer(string name, FaultyNetwork? network = null)
{
    public string Name => name;

    /// <summary>Tests register their message handlers here.</summary>
    public TcpNetwork Lobby { get; } = new() { HeartbeatInterval = 20 };

    /// <summary>The account as received at the login. Null before.</summary>
    public Msg.CSRspLogin? Account { get; private set; }

    public bool IsConnecting => IsConnectingOrLoggingIn(Lobby) || IsConnectingOrLoggingIn(_session);

    public void LogIn(GameServer server) => LogIn(new ServerAddress(new("127.0.0.1", server.Port), server.Key, server.CertificateDigest));

    public void LogIn(ServerAddress server)
    {
        Account = null;
        server.UseForConnections();
        Lobby.RegisterMsgCallback(this);
        Lobby.Connect(server.Endpoint, _ => Lobby.SendNow(Envelope.Wrap(new Msg.CSReqLogin
        {
            ChannelUserId = name, AuthSDKCode = { ["token"] = $"the secret that only {name} can know" },
        }), null));
    }

    public void Request(IMessage request, CSTcpMsg.Callback? callback = null) => Lobby.Send(Envelope.Wrap(request), callback);

    /// <summary>Closes the connections without logging out, as if the process had been killed.</summary>
    public void Leave()
    {
        Lobby.UnregisterMsgCallback(this);
        Lobby.Disconnect();
        LeaveBattle();
    }

    public void Update(float seconds)
    {
        network?.Update();
        Lobby.Update();
        UpdateBattle(seconds);
    }

    [CsTcpMsgCallback(Msg.CSMsgID.RspLogin)]
    private void OnLoggedIn(CSTcpMsg msg)
    {
        Account = msg.Rsp.Login ?? throw new InvalidOperationException($"The login of {name} was rejected: {msg.Rsp.ErrCode}.");
        Lobby.CryptKey = Account.Key.ToByteArray();
        Lobby.Logined = true;
    }

    private static bool IsConnectingOrLoggingIn(TcpNetwork network) => network.State is NetworkState.Connecting or NetworkState.Logining;
}
