using System.Net;
using System.Net.Security;
using System.Net.Sockets;

namespace Skirmish.Transport;

/// <summary>
/// A TCP connection, encrypted with TLS between two machines. Connecting is asynchronous: <see cref="Update"/> changes the state
/// when it has succeeded or failed.
/// </summary>
public sealed class TcpSocket : BaseSocket
{
    public const int SendBufferSize = 65_536;
    public const int RecvBufferSize = 2_097_152;
    public const int SendTimeOutMs = 8000;
    public const int RecvTimeOutMs = 8000;

    // First byte of a TLS handshake. Plain messages start with the length of their header, which is never 22.
    private const byte TlsHandshake = 22;

    private readonly byte[] _peeked = new byte[1];
    private Task? _connecting;
    private QueueBuffer? _unsent;
    private int _inFlight;
    private TlsStream? _tls;

    // Server only: set until the client's first byte shows whether it uses TLS.
    private SslStreamCertificateContext? _certificate;

    /// <summary>Bytes queued by <see cref="WriteLater"/> that are not sent yet.</summary>
    public int Unsent => _unsent?.Length ?? 0;

    /// <summary>This machine's address to which the other end is connected.</summary>
    public IPAddress? LocalAddress { get; private set; }

    public IPAddress? RemoteAddress { get; private set; }

    public bool IsOnThisMachine => RemoteAddress is { } remote && (IPAddress.IsLoopback(remote) || remote.Equals(LocalAddress));

    /// <summary>True if the connection uses TLS.</summary>
    public bool IsEncrypted => _tls != null;

    /// <summary>True for unencrypted connections within this machine.</summary>
    public bool IsLocal => IsOnThisMachine && !IsEncrypted;

    /// <summary>
    /// Accepts the next incoming connection for a server, which writes with <see cref="WriteLater"/>. Returns null if no client is
    /// waiting or accepting fails.
    /// </summary>
    /// <param name="certificate">For clients on other machines. They are disconnected if they do not use TLS.</param>
    public static TcpSocket? Accept(Socket listener, SslStreamCertificateContext? certificate = null)
    {
        try
        {
            if (!listener.Poll(0, SelectMode.SelectRead))
                return null;

            var socket = new TcpSocket();
            var peer = socket.Open(listener.Accept());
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
        (_unsent, _inFlight) = (null, 0);
        ChangeState(SocketState.Connecting, 0);
        try
        {
            _connecting = ServerCertificate.ExpectedDigest is { Length: > 0 } digest
                ? ConnectWithTls(socket, host, address.Port, digest) : socket.ConnectAsync(host, address.Port);
        }
        catch (Exception e) when (IsFailure(e) || e is ArgumentException)
        {
            Fail(e);
        }
    }

    public override void Close(int errorCode)
    {
        _connecting = null;
        _tls?.Dispose();
        (_tls, _certificate) = (null, null);
        base.Close(errorCode);
    }

    public override void Update()
    {
        if (_connecting is { IsCompleted: true } done)
            FinishConnecting(done);
        if (State == SocketState.Connected && !IsAlive())
            ChangeState(SocketState.Invalid, 0);
        Flush();
        base.Update();
    }

    public override bool Write(byte[] bytes, int offset, int length)
    {
        if (IsEncrypted)
        {
            WriteLater(bytes, offset, length);
            return true;
        }
        while (length > 0 && Send(bytes.AsSpan(offset, length)) is > 0 and var sent)
            (offset, length) = (offset + sent, length - sent);
        return length == 0;
    }

    /// <summary>Queues data without blocking. What does not fit into the socket's buffer is sent by the next updates.</summary>
    public void WriteLater(byte[] bytes, int offset, int length)
    {
        _unsent ??= new(length);
        _unsent.AdjustOffset();
        _unsent.EnsureCapicity(_unsent.EndOffset + length);
        _unsent.Enqueue(bytes, offset, length);
        Flush();
    }

    // Read, AsyncRead and AsyncWrite access the socket directly, so they do not work with TLS.
    public override bool Read(byte[] bytes, int offset, int length) =>
        length == 0 || (!IsEncrypted && GetAvailable() >= length && Receive(bytes.AsSpan(offset, length)) == length);

    public override int TryRead(byte[] bytes, int offset, int length) =>
        IsEncrypted ? _tls!.Read(bytes.AsSpan(offset, length))
        : length == 0 || _certificate != null || GetAvailable() == 0 ? 0 : Receive(bytes.AsSpan(offset, length));

    public override void AsyncRead(byte[] bytes, int offset, int length, OperationCallback? callback) =>
        Begin(socket => IsEncrypted ? Task.FromResult(0) : socket.ReceiveAsync(bytes.AsMemory(offset, length)).AsTask(), callback);

    public override void AsyncWrite(byte[] bytes, int offset, int length, OperationCallback? callback) =>
        Begin(socket => IsEncrypted ? Task.FromResult(0) : socket.SendAsync(bytes.AsMemory(offset, length)).AsTask(), callback);

    // TCP has no datagrams.
    public override int ReadDgram(byte[] bytes, int offset, int length) => 0;
    public override int TryReadDgram(byte[] bytes, int offset, int length) => 0;
    public override void AsyncReadDgram(ReadDgramCallback? callback) => callback?.Invoke(null);

    private static async Task<TlsStream> ConnectWithTls(Socket socket, string host, int port, byte[] certificateDigest)
    {
        await socket.ConnectAsync(host, port).ConfigureAwait(false);
        var stream = TlsStream.ToServer(socket, certificateDigest);
        await stream.Handshake.ConfigureAwait(false);
        return stream;
    }

    private void Flush()
    {
        if (IsEncrypted)
            FlushTls(_tls!);
        while (Unsent > 0 && !IsEncrypted && _certificate == null && Socket is { } socket)
        {
            var sent = socket.Send(_unsent!.Bytes.AsSpan(_unsent.StartOffset, _unsent.Length), SocketFlags.None, out var error);
            if (error == SocketError.WouldBlock)
                return;
            if (error != SocketError.Success)
                Close((int)error);
            _unsent.Dequeue(sent);
        }
    }

    // The buffer is locked while TLS still reads from it.
    private void FlushTls(TlsStream stream)
    {
        if (Unsent == 0 || stream.IsWriting || !stream.IsOpen)
            return;
        _unsent!.LockRead = false;
        _unsent.Dequeue(_inFlight);
        _unsent.AdjustOffset();
        _inFlight = Unsent;
        if (_inFlight == 0)
            return;
        _unsent.LockRead = true;
        stream.Write(_unsent.Bytes.AsMemory(_unsent.StartOffset, _inFlight));
    }

    private void FinishConnecting(Task done)
    {
        _connecting = null;
        _tls = done.IsCompletedSuccessfully ? (done as Task<TlsStream>)?.Result : null;
        if (done.IsCompletedSuccessfully)
            ChangeState(SocketState.Connected, 0);
        else
            Close(done.Exception is { } failure ? GetExcptionCode(failure) : 0);
    }

    // A socket that is readable but has no data was closed by the other end.
    private bool IsAlive()
    {
        if (IsEncrypted)
            return _tls!.IsOpen;
        try
        {
            return Socket is { Connected: true } socket
                && (!socket.Poll(0, SelectMode.SelectRead)
                    || (socket.Receive(_peeked, SocketFlags.Peek) > 0 && AcceptProtocol(socket, _peeked[0])));
        }
        catch (Exception e) when (IsFailure(e))
        {
            return false;
        }
    }

    private bool AcceptProtocol(Socket socket, byte first)
    {
        if (_certificate is not { } certificate)
            return true;
        _certificate = null;
        if (first == TlsHandshake)
            _tls = TlsStream.ToClient(socket, certificate);
        return IsEncrypted || IsOnThisMachine;
    }
}
