using System.Net;
using System.Net.Security;
using System.Net.Sockets;

namespace Skirmish.Transport;

/// <summary>
/// A stream to a server. Connecting takes its time: <see cref="Update"/> notices the end of it, good or bad. Between two machines it
/// is a safe one, whatever goes over it.
/// </summary>
public sealed class TcpSocket : BaseSocket
{
    public const int SendBufferSize = 65_536;
    public const int RecvBufferSize = 2_097_152;
    public const int SendTimeOutMs = 8000;
    public const int RecvTimeOutMs = 8000;

    // How TLS begins. Messages begin with the length of their head, and none is so long.
    private const byte Greeting = 22;

    private readonly byte[] _peeked = new byte[1];
    private Task? _connecting;
    private QueueBuffer? _unsent;
    private int _underWay;
    private SafeStream? _safe;

    // At a server's end, until the first byte tells how the other end wants to talk.
    private SslStreamCertificateContext? _certificate;

    /// <summary>Bytes given to <see cref="WriteLater"/> that the other end has no room for yet.</summary>
    public int Unsent => _unsent?.Length ?? 0;

    /// <summary>The address by which the other end has found this one.</summary>
    public IPAddress? LocalAddress { get; private set; }

    /// <summary>Where the other end is.</summary>
    public IPAddress? RemoteAddress { get; private set; }

    public bool IsOnThisMachine => RemoteAddress is { } other && (IPAddress.IsLoopback(other) || other.Equals(LocalAddress));

    /// <summary>Nobody else can read it or change anything.</summary>
    public bool IsSafe => _safe != null;

    /// <summary>It needs no safety, for it doesn't leave this machine.</summary>
    public bool IsLocal => IsOnThisMachine && !IsSafe;

    /// <summary>
    /// The server's end of the next connection that somebody has opened. It writes by <see cref="WriteLater"/>. Null when nobody
    /// waits at the door, when he has gone again, or when the machine has no room for one more.
    /// </summary>
    /// <param name="certificate">For whoever comes from another machine. He is sent away if he doesn't ask for it.</param>
    public static TcpSocket? Accept(Socket door, SslStreamCertificateContext? certificate = null)
    {
        try
        {
            if (!door.Poll(0, SelectMode.SelectRead))
                return null;

            var socket = new TcpSocket();
            var peer = socket.Open(door.Accept());
            (peer.Blocking, peer.NoDelay) = (false, true);
            socket.LocalAddress = ((IPEndPoint)peer.LocalEndPoint!).Address;
            socket.RemoteAddress = ((IPEndPoint)peer.RemoteEndPoint!).Address;
            socket._certificate = certificate;
            socket.ChangeState(SocketState.Connected, 0);
            return socket;
        }
        catch (SocketException)
        {
            return null;
        }
    }

    public override void Connect(UrlPort address)
    {
        if (!address.IsValid)
            return;

        var host = NetworkUtil.GetIpV6(address.Url);
        var family = host.Contains(':') ? AddressFamily.InterNetworkV6 : AddressFamily.InterNetwork;
        var socket = Open(new(family, SocketType.Stream, ProtocolType.Tcp)
        {
            SendBufferSize = SendBufferSize,
            ReceiveBufferSize = RecvBufferSize,
            SendTimeout = SendTimeOutMs,
            ReceiveTimeout = RecvTimeOutMs,
            NoDelay = true,
        });
        (_unsent, _underWay) = (null, 0);
        ChangeState(SocketState.Connecting, 0);
        try
        {
            _connecting = ServerCertificate.Expected is { Length: > 0 } certificate
                ? ConnectSafely(socket, host, address.Port, certificate) : socket.ConnectAsync(host, address.Port);
        }
        catch (Exception e) when (IsFailure(e) || e is ArgumentException)
        {
            Fail(e);
        }
    }

    public override void Close(int errorCode)
    {
        _connecting = null;
        _safe?.Dispose();
        (_safe, _certificate) = (null, null);
        base.Close(errorCode);
    }

    public override void Update()
    {
        if (_connecting is { IsCompleted: true } done)
            FinishConnecting(done);
        if (State == SocketState.Connected && !IsAlive())
            ChangeState(SocketState.Invalid, 0);
        SendOn();
        base.Update();
    }

    public override bool Write(byte[] bytes, int offset, int length)
    {
        if (IsSafe)
        {
            WriteLater(bytes, offset, length);
            return true;
        }
        while (length > 0 && Send(bytes.AsSpan(offset, length)) is > 0 and var sent)
            (offset, length) = (offset + sent, length - sent);
        return length == 0;
    }

    /// <summary>Never waits: what the other end has no room for goes out with the next updates.</summary>
    public void WriteLater(byte[] bytes, int offset, int length)
    {
        _unsent ??= new(length);
        _unsent.AdjustOffset();
        _unsent.EnsureCapicity(_unsent.EndOffset + length);
        _unsent.Enqueue(bytes, offset, length);
        SendOn();
    }

    // These read and write the socket itself, which is no use below a safe stream.
    public override bool Read(byte[] bytes, int offset, int length) =>
        length == 0 || (!IsSafe && Waiting() >= length && Receive(bytes.AsSpan(offset, length)) == length);

    public override int TryRead(byte[] bytes, int offset, int length) =>
        IsSafe ? _safe!.Read(bytes.AsSpan(offset, length))
        : length == 0 || _certificate != null || Waiting() == 0 ? 0 : Receive(bytes.AsSpan(offset, length));

    public override void AsyncRead(byte[] bytes, int offset, int length, OperationCallback? callback) =>
        Begin(socket => IsSafe ? Task.FromResult(0) : socket.ReceiveAsync(bytes.AsMemory(offset, length)).AsTask(), callback);

    public override void AsyncWrite(byte[] bytes, int offset, int length, OperationCallback? callback) =>
        Begin(socket => IsSafe ? Task.FromResult(0) : socket.SendAsync(bytes.AsMemory(offset, length)).AsTask(), callback);

    // A stream has no datagrams.
    public override int ReadDgram(byte[] bytes, int offset, int length) => 0;
    public override int TryReadDgram(byte[] bytes, int offset, int length) => 0;
    public override void AsyncReadDgram(ReadDgramCallback? callback) => callback?.Invoke(null);

    private static async Task<SafeStream> ConnectSafely(Socket socket, string host, int port, byte[] certificate)
    {
        await socket.ConnectAsync(host, port).ConfigureAwait(false);
        var stream = SafeStream.ToServer(socket, certificate);
        await stream.Greeting.ConfigureAwait(false);
        return stream;
    }

    private void SendOn()
    {
        if (IsSafe)
            SendSafely(_safe!);
        while (Unsent > 0 && !IsSafe && _certificate == null && Socket is { } socket)
        {
            var sent = socket.Send(_unsent!.Bytes.AsSpan(_unsent.StartOffset, _unsent.Length), SocketFlags.None, out var error);
            if (error == SocketError.WouldBlock)
                return;
            if (error != SocketError.Success)
                Close((int)error);
            _unsent.Dequeue(sent);
        }
    }

    // The bytes stay where they are until they are on their way.
    private void SendSafely(SafeStream stream)
    {
        if (Unsent == 0 || stream.IsWriting || !stream.IsOpen)
            return;
        _unsent!.LockRead = false;
        _unsent.Dequeue(_underWay);
        _unsent.AdjustOffset();
        _underWay = Unsent;
        if (_underWay == 0)
            return;
        _unsent.LockRead = true;
        stream.Write(_unsent.Bytes.AsMemory(_unsent.StartOffset, _underWay));
    }

    private void FinishConnecting(Task done)
    {
        _connecting = null;
        _safe = done.IsCompletedSuccessfully ? (done as Task<SafeStream>)?.Result : null;
        if (done.IsCompletedSuccessfully)
            ChangeState(SocketState.Connected, 0);
        else
            Close(done.Exception is { } failure ? GetExcptionCode(failure) : 0);
    }

    // A connection that can be read but has nothing to read was closed at the other end.
    private bool IsAlive()
    {
        if (IsSafe)
            return _safe!.IsOpen;
        try
        {
            return Socket is { Connected: true } socket
                && (!socket.Poll(0, SelectMode.SelectRead) || (socket.Receive(_peeked, SocketFlags.Peek) > 0 && MayTalk(socket, _peeked[0])));
        }
        catch (Exception e) when (IsFailure(e))
        {
            return false;
        }
    }

    private bool MayTalk(Socket socket, byte first)
    {
        if (_certificate is not { } certificate)
            return true;
        _certificate = null;
        if (first == Greeting)
            _safe = SafeStream.ToGuest(socket, certificate);
        return IsSafe || IsOnThisMachine;
    }
}
