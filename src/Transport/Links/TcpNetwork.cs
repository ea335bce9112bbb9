namespace Skirmish.Transport;

/// <summary>
/// A TCP link to one server. Requests wait until the server accepted the login, which the owner tells by <see cref="Logined"/>.
/// A message that arrives goes to whoever asked for it, then to all who registered for its id.
/// </summary>
public sealed partial class TcpNetwork
{
    /// <summary>Seconds until a connection or a reply is given up.</summary>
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

    /// <summary>The key of every link until its server gave it one of its own. Clients and servers share it by their settings.</summary>
    public static byte[] DefaultCryptKey { get; set; } = [];

    /// <summary>Set by the owner once the server accepted the login.</summary>
    public bool Logined { get; set; }

    public NetworkState State { get; private set; }

    /// <summary>Nothing is read meanwhile, and no reply times out.</summary>
    public bool PauseRecv { get; set; }

    public UrlPort ServerAddr { get; private set; }

    public bool Connected => _socket.State == SocketState.Connected;

    public byte[] CryptKey { get => _msgProcessor.Cryptor.CryptKey; set => _msgProcessor.Cryptor.CryptKey = value; }

    public int GetErrorCode() => _socket.GetErrorCode();

    public void RegisterMsgCallback(object? handler) => _msgCallbackDict.RegisterMsgCallback(handler);

    public void UnregisterMsgCallback(object? handler) => _msgCallbackDict.UnregisterMsgCallback(handler);

    /// <summary>Requests that still wait go out after the next login.</summary>
    /// <param name="callback">Told once whether the connection stands.</param>
    public void Connect(UrlPort address, Action<bool>? callback)
    {
        PauseRecv = false;
        Logined = false;
        ResetDelays();
        CryptKey = DefaultCryptKey;
        _connectResultCallback = callback;
        ServerAddr = address;
        _lastConnectTime = _lastHeartbeatTime = Clock.RealTime;
        _msgProcessor.Reset();
        _socket.Connect(address);
        ChangeState(NetworkState.Connecting);
    }

    /// <summary>Whoever waits for a reply is told that none comes.</summary>
    public void Disconnect()
    {
        _sendQueue.Clear();
        _socket.Close(0);

        var connectTime = _lastConnectTime;
        GiveUpWaiting(double.PositiveInfinity);

        // One of them may have begun a new connection.
        if (_socket.State == SocketState.Invalid && connectTime == _lastConnectTime)
            ChangeState(NetworkState.Disconnected);
    }

    /// <summary>Once a frame.</summary>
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
            GiveUpWaiting(Clock.RealTime);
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

        // The callback may start the next attempt.
        var callback = _connectResultCallback;
        _connectResultCallback = null;
        callback?.Invoke(state != NetworkState.Disconnected);
    }
}
