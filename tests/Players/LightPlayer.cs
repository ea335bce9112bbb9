using Google.Protobuf;

namespace Skirmish.Players;

/// <summary>
/// A player without a picture. Signs in, asks and plays battles over real links. Many fit into one program, each with a battle of
/// his own, because they take turns.
/// </summary>
public sealed partial class LightPlayer(string name, Line? line = null)
{
    public string Name => name;

    /// <summary>Whoever handles messages registers here, as in the game.</summary>
    public TcpNetwork Lobby { get; } = new() { HeartbeatInterval = 20 };

    /// <summary>As the server told it at sign-in; null before.</summary>
    public Msg.CSRspLogin? Account { get; private set; }

    public bool IsConnecting => IsUnderWay(Lobby) || IsUnderWay(_session);

    public void SignIn(HomeServer home) => SignIn(new HomeAddress(new("127.0.0.1", home.Port), home.Key, home.CertificateDigest));

    public void SignIn(HomeAddress home)
    {
        Account = null;
        home.Choose();
        Lobby.RegisterMsgCallback(this);
        Lobby.Connect(home.Server, _ => Lobby.SendNow(Envelope.Put(new Msg.CSReqLogin
        {
            ChannelUserId = name, AuthSDKCode = { ["token"] = $"the secret that only {name} can know" },
        }), null));
    }

    public void Ask(IMessage request, CSTcpMsg.Callback? callback = null) => Lobby.Send(Envelope.Put(request), callback);

    /// <summary>The program ends without a word.</summary>
    public void Leave()
    {
        Lobby.UnregisterMsgCallback(this);
        Lobby.Disconnect();
        LeaveBattle();
    }

    public void Update(float seconds)
    {
        line?.Update();
        Lobby.Update();
        UpdateBattle(seconds);
    }

    [CsTcpMsgCallback(Msg.CSMsgID.RspLogin)]
    private void OnSignedIn(CSTcpMsg msg)
    {
        Account = msg.Rsp.Login ?? throw new InvalidOperationException($"{name} may not come in: {msg.Rsp.ErrCode}.");
        Lobby.CryptKey = Account.Key.ToByteArray();
        Lobby.Logined = true;
    }

    private static bool IsUnderWay(TcpNetwork link) => link.State is NetworkState.Connecting or NetworkState.Logining;
}
