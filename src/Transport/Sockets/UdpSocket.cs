using System.Net;
using System.Net.Sockets;

namespace Skirmish.Transport;

/// <summary>Datagrams to and from one server; what others send does not arrive. It is connected at once.</summary>
public sealed class UdpSocket : BaseSocket
{
    private const int LargestDgram = 65_536;

    // Passed over at once. The next ones have to wait.
    private const int MostUseless = 1000;

    // Seconds until a short one goes out again. What gets lost takes its neighbours along.
    private const double EchoDelay = 0.02;
    private const int ShortDgram = 256;

    private readonly byte[] _closed = new byte[LargestDgram];
    private byte[]? _echo;
    private double _echoTime;

    /// <summary>
    /// Closes all that is sent, and opens what comes. Null between two programs of one machine. What is short goes out twice,
    /// since a lost one would be a shot that never falls; the other end opens each once.
    /// </summary>
    public DgramSeal? Seal { get; set; }

    public override void Connect(UrlPort address)
    {
        if (!address.IsValid)
            return;

        var socket = Open(new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp));
        try
        {
            socket.Bind(new IPEndPoint(IPAddress.Any, 0));
            socket.Connect(NetworkUtil.GetIpV6(address.Url), address.Port);
            ChangeState(SocketState.Connected, 0);
        }
        catch (Exception e) when (IsFailure(e) || e is ArgumentException)
        {
            Fail(e);
        }
    }

    public override bool Write(byte[] bytes, int offset, int length)
    {
        var dgram = bytes.AsSpan(offset, length);
        if (Seal == null)
            return Send(dgram) == length;

        // None comes after what has replaced it.
        SendEcho();
        var closed = Seal.Close(dgram);
        if (closed.Length <= ShortDgram)
            (_echo, _echoTime) = (closed, Clock.RealTime + EchoDelay);
        return Send(closed) == closed.Length;
    }

    public override void Update()
    {
        base.Update();
        if (Clock.RealTime >= _echoTime)
            SendEcho();
    }

    public override void Close(int errorCode)
    {
        _echo = null;
        base.Close(errorCode);
    }

    public override int ReadDgram(byte[] bytes, int offset, int length) =>
        Seal == null ? Receive(bytes.AsSpan(offset, length)) : Seal.Open(_closed.AsSpan(0, Receive(_closed)), bytes.AsSpan(offset, length));

    /// <summary>Empty and damaged ones, which anybody may send, are passed over.</summary>
    public override int TryReadDgram(byte[] bytes, int offset, int length)
    {
        var size = 0;
        for (var i = 0; i < MostUseless && size == 0 && CanRead(); i++)
            size = ReadDgram(bytes, offset, length);
        return size;
    }

    public override bool Read(byte[] bytes, int offset, int length) => ReadDgram(bytes, offset, length) > 0;

    public override int TryRead(byte[] bytes, int offset, int length) => TryReadDgram(bytes, offset, length) > 0 ? length : 0;

    /// <summary>A datagram that is longer than asked for is dropped.</summary>
    public override void AsyncRead(byte[] bytes, int offset, int length, OperationCallback? callback) =>
        AsyncReadDgram(dgram =>
        {
            if (dgram == null || dgram.Length > length)
            {
                callback?.Invoke(0);
                return;
            }
            dgram.CopyTo(bytes, offset);
            callback?.Invoke(dgram.Length);
        });

    public override void AsyncReadDgram(ReadDgramCallback? callback)
    {
        var buffer = new byte[LargestDgram];
        Begin(
            socket => socket.ReceiveAsync(buffer.AsMemory()).AsTask(),
            length => callback?.Invoke(State == SocketState.Invalid ? null : buffer[..length]));
    }

    private void SendEcho()
    {
        if (_echo is { } echo)
            Send(echo);
        _echo = null;
    }
}
