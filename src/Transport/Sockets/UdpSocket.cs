using System.Net;
using System.Net.Sockets;

namespace Skirmish.Transport;

/// <summary>
/// A UDP socket for one server. Datagrams from other senders are dropped. There is no handshake, so it is connected immediately.
/// </summary>
public sealed class UdpSocket : BaseSocket
{
    private const int MaxDgramBytes = 65_536;

    // The maximum number of invalid datagrams that one call skips, so that a flood cannot block the frame.
    private const int MaxSkippedPerRead = 1000;

    // Short datagrams are sent twice, with this delay in seconds, because packet loss often affects datagrams sent at the same
    // time.
    private const double ResendDelay = 0.02;
    private const int MaxResentBytes = 256;

    private readonly byte[] _receiveBuffer = new byte[MaxDgramBytes];
    private byte[]? _resend;
    private double _resendTime;

    /// <summary>
    /// Encrypts and decrypts the datagrams. Null if client and server are on the same machine. Short datagrams are sent twice with
    /// encryption, so that a lost one does not lose a player's input. The receiver drops the duplicate.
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

        // An older datagram must not arrive after a newer one.
        SendAgain();
        var encrypted = Seal.Encrypt(dgram);
        if (encrypted.Length <= MaxResentBytes)
            (_resend, _resendTime) = (encrypted, Clock.RealTime + ResendDelay);
        return Send(encrypted) == encrypted.Length;
    }

    public override void Update()
    {
        base.Update();
        if (Clock.RealTime >= _resendTime)
            SendAgain();
    }

    public override void Close(int errorCode)
    {
        _resend = null;
        base.Close(errorCode);
    }

    public override int ReadDgram(byte[] bytes, int offset, int length) =>
        Seal == null ? Receive(bytes.AsSpan(offset, length))
        : Seal.Decrypt(_receiveBuffer.AsSpan(0, Receive(_receiveBuffer)), bytes.AsSpan(offset, length));

    /// <summary>Skips empty and invalid datagrams.</summary>
    public override int TryReadDgram(byte[] bytes, int offset, int length)
    {
        var size = 0;
        for (var i = 0; i < MaxSkippedPerRead && size == 0 && CanRead(); i++)
            size = ReadDgram(bytes, offset, length);
        return size;
    }

    public override bool Read(byte[] bytes, int offset, int length) => ReadDgram(bytes, offset, length) > 0;

    public override int TryRead(byte[] bytes, int offset, int length) => TryReadDgram(bytes, offset, length) > 0 ? length : 0;

    /// <summary>Drops a datagram that is longer than requested.</summary>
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
        var buffer = new byte[MaxDgramBytes];
        Begin(
            socket => socket.ReceiveAsync(buffer.AsMemory()).AsTask(),
            length => callback?.Invoke(State == SocketState.Invalid ? null : buffer[..length]));
    }

    private void SendAgain()
    {
        if (_resend is { } dgram)
            Send(dgram);
        _resend = null;
    }
}
