namespace Skirmish.Transport;

/// <summary>
/// The UDP connection to a battle. Messages that expect a reply are resent until it arrives. If the socket fails, the connection
/// logs in again by itself.
/// </summary>
public sealed class UdpNetwork
{
    private const float ResendInterval = 0.3f;

    private readonly CSUdpMsgCallbackDict _msgCallbackDict = new();
    private readonly UdpSocket _socket = new();
    private readonly CSUdpMsgProcessor _msgProcessor;
    private readonly Dictionary<Msg.UDPMsgType, ResendInfo> _resendTable = [];

    public UdpNetwork() => _msgProcessor = new(_socket);

    private sealed record ResendInfo(Msg.ClientUdpBody Msg)
    {
        public double LastSendTime = Clock.RealTime;
    }

    public UrlPort ServerAddr { get; private set; }

    public string UserId { get; private set; } = "";

    /// <summary>The player's index in the battle, sent with every datagram.</summary>
    public uint ClientId { get; private set; }

    public bool Logined { get; private set; }

    /// <summary>Measured with <see cref="Clock.RealTime"/>, like all times here.</summary>
    public double LastReconnectTime { get; private set; }
    public double LastRecvMsgTime { get; private set; }

    public byte[] CryptKey { get => _msgProcessor.Cryptor.CryptKey; set => _msgProcessor.Cryptor.CryptKey = value; }

    public void RegisterMsgCallback(object? handler) => _msgCallbackDict.RegisterMsgCallback(handler);

    public void UnregisterMsgCallback(object? handler) => _msgCallbackDict.UnregisterMsgCallback(handler);

    public bool IsWaittingMsg(Msg.UDPMsgType reply) => _resendTable.ContainsKey(reply);

    public void Login(UrlPort address, uint battleId, uint clientId, byte[] cryptKey, string userId)
    {
        ServerAddr = address;
        _msgProcessor.PvpId = battleId;
        ClientId = clientId;
        CryptKey = cryptKey;
        UserId = userId;
        _socket.Seal = ServerCertificate.ExpectedDigest.Length > 0 ? new(cryptKey, isServer: false) : null;
        Relogin();
    }

    public void Relogin()
    {
        if (!ServerAddr.IsValid)
            return;

        _socket.Connect(ServerAddr);
        LastReconnectTime = Clock.RealTime;
        Logined = false;
        if (_socket.State == SocketState.Connected)
            Send(new() { Type = Msg.UDPMsgType.ConnectReq, ConnectReq = new() { Id = UserId } }, Msg.UDPMsgType.ConnectRsp);
    }

    /// <summary>Resends the message until one of type <paramref name="reply"/> arrives.</summary>
    public void Send(Msg.ClientUdpBody msg, Msg.UDPMsgType reply)
    {
        _resendTable[reply] = new(msg);
        Send(msg);
    }

    /// <summary>Sends once, without a guarantee of delivery.</summary>
    public void Send(Msg.ClientUdpBody msg)
    {
        if (_socket.State != SocketState.Connected && MayRelogin)
            Relogin();
        if (_socket.State != SocketState.Connected)
            return;

        msg.Index = ClientId;
        _msgProcessor.Write(msg);
    }

    /// <summary>Called once per frame.</summary>
    public void Update()
    {
        _socket.Update();
        if (_socket.State != SocketState.Connected)
        {
            if ((Logined || _resendTable.Count > 0) && MayRelogin)
                Relogin();
            return;
        }

        Receive();
        Resend();
    }

    public void Disconnect()
    {
        Logined = false;
        _resendTable.Clear();
        _socket.Close(0);
    }

    // Limits the rate of attempts: if the server is down, each one fails immediately.
    private bool MayRelogin => Clock.RealTime - LastReconnectTime > ResendInterval;

    private void Receive()
    {
        while (_msgProcessor.Read() is { } msg)
        {
            LastRecvMsgTime = Clock.RealTime;
            _resendTable.Remove(msg.Type);
            if (msg.Type == Msg.UDPMsgType.ConnectRsp)
                Logined = true;
            _msgCallbackDict.HandleMessage(msg);
        }
    }

    // Copied, because sending may log in again, which adds to the table.
    private void Resend()
    {
        if (_resendTable.Count == 0)
            return;

        var now = Clock.RealTime;
        foreach (var info in _resendTable.Values.Where(info => now - info.LastSendTime > ResendInterval).ToArray())
        {
            info.LastSendTime = now;
            Send(info.Msg);
        }
    }
}
