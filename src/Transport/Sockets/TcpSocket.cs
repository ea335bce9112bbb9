using System.Net;
using System.Net.Sockets;

namespace Skirmish.Transport;

/// <summary>A stream to a server. Connecting takes its time: <see cref="Update"/> notices the end of it, good or bad.</summary>
public sealed class TcpSocket : BaseSocket
{
    public const int SendBufferSize = 65_536;
    public const int RecvBufferSize = 2_097_152;
    public const int SendTimeOutMs = 8000;
    public const int RecvTimeOutMs = 8000;

    private readonly byte[] _peeked = new byte[1];
    private Task? _connecting;
    private QueueBuffer? _unsent;

    /// <summary>Bytes given to <see cref="WriteLater"/> that the other end has no room for yet.</summary>
    public int Unsent => _unsent?.Length ?? 0;

    /// <summary>The address by which the other end has found this one.</summary>
    public IPAddress? LocalAddress { get; private set; }

    /// <summary>
    /// The server's end of the next connection that somebody has opened. It writes by <see cref="WriteLater"/>. Null when nobody
    /// waits at the door, when he has gone again, or when the machine has no room for one more.
    /// </summary>
    public static TcpSocket? Accept(Socket door)
    {
        try
        {
            if (!door.Poll(0, SelectMode.SelectRead))
                return null;

            var socket = new TcpSocket();
            var peer = socket.Open(door.Accept());
            (peer.Blocking, peer.NoDelay) = (false, true);
            socket.LocalAddress = ((IPEndPoint)peer.LocalEndPoint!).Address;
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
        ChangeState(SocketState.Connecting, 0);
        try
        {
            _connecting = socket.ConnectAsync(host, address.Port);
        }
        catch (Exception e) when (IsFailure(e) || e is ArgumentException)
        {
            Fail(e);
        }
    }

    public override void Close(int errorCode)
    {
        _connecting = null;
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
        while (length > 0 && Send(bytes.AsSpan(offset, length)) is > 0 and var sent)
            (offset, length) = (offset + sent, length - sent);
        return length == 0;
    }

    /// <summary>Never waits: what the other end has no room for goes out with the next updates.</summary>
    public void WriteLater(byte[] bytes, int offset, int length)
    {
        _unsent ??= new(length);
        _unsent.AdjustOffset();
        _unsent.EnsureCapicity(_unsent.Length + length);
        _unsent.Enqueue(bytes, offset, length);
        SendOn();
    }

    public override bool Read(byte[] bytes, int offset, int length) =>
        length == 0 || (Waiting() >= length && Receive(bytes.AsSpan(offset, length)) == length);

    public override int TryRead(byte[] bytes, int offset, int length) =>
        length == 0 || Waiting() == 0 ? 0 : Receive(bytes.AsSpan(offset, length));

    public override void AsyncRead(byte[] bytes, int offset, int length, OperationCallback? callback) =>
        Begin(socket => socket.ReceiveAsync(bytes.AsMemory(offset, length)).AsTask(), callback);

    // A stream has no datagrams.
    public override int ReadDgram(byte[] bytes, int offset, int length) => 0;
    public override int TryReadDgram(byte[] bytes, int offset, int length) => 0;
    public override void AsyncReadDgram(ReadDgramCallback? callback) => callback?.Invoke(null);

    private void SendOn()
    {
        while (Unsent > 0 && Socket is { } socket)
        {
            var sent = socket.Send(_unsent!.Bytes.AsSpan(_unsent.StartOffset, _unsent.Length), SocketFlags.None, out var error);
            if (error == SocketError.WouldBlock)
                return;
            if (error != SocketError.Success)
                Close((int)error);
            _unsent.Dequeue(sent);
        }
    }

    private void FinishConnecting(Task done)
    {
        _connecting = null;
        if (done.IsCompletedSuccessfully)
            ChangeState(SocketState.Connected, 0);
        else
            Close(done.Exception is { } failure ? GetExcptionCode(failure) : 0);
    }

    // A connection that can be read but has nothing to read was closed at the other end.
    private bool IsAlive()
    {
        try
        {
            return Socket is { Connected: true } socket
                && (!socket.Poll(0, SelectMode.SelectRead) || socket.Receive(_peeked, SocketFlags.Peek) > 0);
        }
        catch (Exception e) when (IsFailure(e))
        {
            return false;
        }
    }
}
