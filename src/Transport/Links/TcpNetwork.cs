namespace Skirmish.Transport;

/// <summary>
/// A TCP connection to one server. Requests are queued until the owner sets <see cref="Logined"/>. A received message goes to the
/// callback of its request first, then to the handlers registered for its id.
/// </summary>
public sealed partial class TcpNetwork
{
    /// <summary>Seconds before a connection attempt or a request times out.</summary>
    public const float TimeOut = 5;

    private const int TimedOutError = 10060;

    private readonly CSTcpMsgCallbackDict _msgCallbackDict = new();
    private readonly TcpSocket _socket = new();
    private readonly CSTcpMsgProcessor _msgProcessor;
    private readonly Queue<CSTcpMsg> _sendQueue = new();
    private double _lastConnectTime;
    private Action<bool>? _connectResultCallback;

    public TcpNetwork()
    {
        _msgProcessor = new(_socket);
        RegisterMsgCallback(this);
    }

    /// <summary>
    /// Encryption key until the server assigns one to the connection. It is part of the address that players use to connect.
    /// </summary>
    public static byte[] DefaultCryptKey { get; set; } = [];

    /// <summary>Set by the owner after the server has accepted the login.</summary>
    public bool Logined { get; set; }

    public NetworkState State { get; private set; }

    /// <summary>While true, nothing is received and requests do not time out.</summary>
    public bool PauseRecv { get; set; }

    public UrlPort ServerAddr { get; private set; }

    public bool Connected => _socket.State == SocketState.Connected;

    public byte[] CryptKey { get => _msgProcessor.Cryptor.CryptKey; set => _msgProcessor.Cryptor.CryptKey = value; }

    public int GetErrorCode() => _socket.GetErrorCode();

    public void RegisterMsgCallback(object? handler) => _msgCallbackDict.RegisterMsgCallback(handler);

    public void UnregisterMsgCallback(object? handler) => _msgCallbackDict.UnregisterMsgCallback(handler);

    /// <summary>Connects to a server. Requests that are still queued are sent after the next login.</summary>
    /// <param name="callback">Called once with the result.</param>
    public void Connect(UrlPort address, Action<bool>? callback)
    {
        PauseRecv = false;
        Logined = false;
        ResetDelayStatistics();
        CryptKey = DefaultCryptKey;
        _connectResultCallback = callback;
        ServerAddr = address;
        _lastConnectTime = _lastHeartbeatTime = Clock.RealTime;
        _msgProcessor.Reset();
        _socket.Connect(address);
        ChangeState(NetworkState.Connecting);
    }

    /// <summary>Disconnects, and calls the callbacks of pending requests with null.</summary>
    public void Disconnect()
    {
        _sendQueue.Clear();
        _socket.Close(0);

        var connectTime = _lastConnectTime;
        ExpireRequests(double.PositiveInfinity);

        // A callback may have started a new connection.
        if (_socket.State == SocketState.Invalid && connectTime == _lastConnectTime)
            ChangeState(NetworkState.Disconnected);
    }

    /// <summary>Called once per frame.</summary>
    public void Update()
    {
        _socket.Update();
        UpdateState();
        if (Connected)
        {
            if (Logined)
            {
                UpdateHeartbeat();
                UpdateSend();
            }
            ProcessRecv();
        }
        else if (_socket.State == SocketState.Connecting && Clock.RealTime - _lastConnectTime > TimeOut)
        {
            _socket.Close(TimedOutError);
        }
        if (!PauseRecv)
            ExpireRequests(Clock.RealTime);
    }

    private void UpdateState() => ChangeState(_socket.State switch
    {
        SocketState.Connecting => NetworkState.Connecting,
        SocketState.Connected => Logined ? NetworkState.Logined : NetworkState.Logining,
        _ => NetworkState.Disconnected,
    });

    private void ChangeState(NetworkState state)
    {
        if (state == State)
            return;

        var wasConnecting = State == NetworkState.Connecting;
        State = state;
        if (!wasConnecting)
            return;

        // The callback may start another attempt.
        var callback = _connectResultCallback;
        _connectResultCallback = null;
        callback?.Invoke(state != NetworkState.Disconnected);
    }
}
