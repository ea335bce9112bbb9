using System.Diagnostics;

namespace Skirmish.Backend;

/// <summary>The server's end of a client connection. It belongs to a player after login, or to a seat after joining a battle.</summary>
public sealed class Peer
{
    // Rate limit for requests. A request takes one token, and more if it is long or slow to handle.
    private const double RequestBurst = 60;
    private const double RequestsPerSecond = 30;
    private const double BytesPerToken = 1024;

    // A request can be slow because the machine is busy, so only this much of its time is charged to the client.
    private const double MaxChargedMs = 10;

    private const int MaxRequestBytes = 65_536;

    // A client with this much unsent data no longer reads, and is disconnected.
    private const int MaxUnsentBytes = 8 << 20;

    /// <summary>Clients send a heartbeat at least once in this many seconds.</summary>
    internal const double HeartbeatInterval = 20;

    // Seconds without a message before the connection is closed. In a battle a bot has to take over quickly.
    private const double IdleTimeout = 45;
    private const double BattleIdleTimeout = 20;
    private const double LoginTimeout = 10;

    private readonly string _host;
    private readonly TcpSocket _socket;
    private readonly CSTcpMsgProcessor _processor;
    private readonly TokenBucket _requests = new(RequestBurst, RequestsPerSecond);

    internal Peer(GameServer server, TcpSocket socket)
    {
        (Server, _socket, _host) = (server, socket, $"{socket.LocalAddress}");
        _processor = new(_socket) { MaxBodyLength = MaxRequestBytes };
        _processor.Cryptor.CryptKey = server.Key;
    }

    public GameServer Server { get; }

    internal TcpSocket Socket => _socket;

    internal double LastHeard { get; private set; } = Clock.RealTime;

    /// <summary>When requests of this client were last processed.</summary>
    internal double LastServed { get; private set; }

    /// <summary>Encrypts the battle's datagrams. Null before the client joins a battle, and for clients on this machine.</summary>
    internal DgramSeal? Seal { get; private set; }

    /// <summary>Address of the lobby and of battles, with the host name that the client used to connect.</summary>
    public string Address => $"{_host}:{Server.Port}";
    public string DatagramAddress => $"{_host}:{Server.DatagramPort}";
    public string FileAddress => $"{(_socket.IsEncrypted ? "https" : "http")}://{_host}:{Server.Files.Port}";

    /// <summary>Null before login.</summary>
    public Player? Player { get; set; }

    /// <summary>Null unless this is a connection to a battle.</summary>
    public Seat? Seat { get; set; }

    /// <summary>The client has not logged in, joined a battle or entered the login queue yet.</summary>
    public bool IsAnonymous => Player == null && Seat == null && !Server.LoginQueue.Contains(this);

    public bool IsOpen => _socket.State == SocketState.Connected;

    public void Close() => _socket.Close(0);

    /// <summary>Disconnects the client and tells it why, because the reason decides whether it reconnects by itself.</summary>
    public void Disconnect(Msg.REASON reason)
    {
        Send(Envelope.Wrap(new Msg.CSNtfKickOff { Reason = reason }));
        Close();
    }

    internal void Update()
    {
        var now = Clock.RealTime;
        _socket.Update();
        if (Server.HasTimeFor(this))
            LastServed = now;
        while (_requests.HasToken && IsOpen && Server.HasTimeFor(this) && _processor.Read() is { } request)
        {
            var start = Stopwatch.GetTimestamp();
            LastHeard = now;
            if (request.MessageType == CSTcpMsgType.Request)
                Reply(request);
            else
                Close();
            _requests.Take(1 + request.Req.CalculateSize() / BytesPerToken);
            if (!_socket.IsLocal)
                _requests.Take(Math.Min(MaxChargedMs, Stopwatch.GetElapsedTime(start).TotalMilliseconds));
        }

        // Clients in the login queue send nothing, so they must not time out.
        if (Server.LoginQueue.Contains(this))
            LastHeard = now;
        else if (now - LastHeard > (IsAnonymous ? LoginTimeout : Seat != null ? BattleIdleTimeout : IdleTimeout))
            Close();
    }

    internal void Send(CSTcpMsg msg)
    {
        using var frame = new ByteBuffer(msg.MaxFrameLength);
        _socket.WriteLater(frame, 0, msg.Pack(frame, _processor.Cryptor));
        if (_socket.Unsent > MaxUnsentBytes)
            Close();
    }

    // One transaction for each request: changes are on disk before the reply is sent, and a rejected request changes nothing.
    internal void Reply(CSTcpMsg request)
    {
        var (reply, previousPlayer) = (new CSTcpMsg(), Player);
        try
        {
            var handler = RequestHandler.Find(request.Head.MsgId) ?? throw new RequestRejectedException(Msg.RESULT.FunctionNotOpen);
            handler.Handle(this, request.Req, reply.Rsp);
            if (Player != null)
                ProgressTracker.CountRequest(Player, request.Head.MsgId);
            Server.Store.Commit();
        }
        catch (Exception e)
        {
            if (e is not RequestRejectedException)
                Log.Exception(e, $"{request.Head.MsgId}");
            Server.Store.Rollback();
            Server.Pushes.Clear();
            (reply, Player) = (new(), previousPlayer);
            if (e is RequestRejectedException { CanBeQueued: true } && Server.LoginQueue.TryAdd(this, request))
                return;
            reply.Rsp.ErrCode = (e as RequestRejectedException)?.Result ?? Msg.RESULT.Fail;
            if (e is RequestRejectedException { Notice: { } notice })
                reply.Rsp.Login = new() { Notice = new() { Data = { notice } } };
        }

        (reply.Head.MsgId, reply.Head.Seq) = (CSTcpMsg.ReplyTo(request.Head.MsgId), request.Head.Seq);
        if (Enum.IsDefined(reply.Head.MsgId))
            Send(reply);

        // The reply that carries a new key is itself still encrypted with the old one.
        if ((reply.Rsp.Login?.Key ?? reply.Rsp.PvpLogin?.TcpKey) is { } key)
            _processor.Cryptor.CryptKey = key.ToByteArray();
        if (_socket.IsEncrypted && reply.Rsp.PvpLogin is { } battle)
            Seal = new(battle.UdpKey.ToByteArray(), isServer: true);
        Server.SendPushes();
    }
}
