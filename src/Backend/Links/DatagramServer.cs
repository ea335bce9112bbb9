using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using Google.Protobuf;

namespace Skirmish.Backend;

/// <summary>Receives and sends the datagrams of all battles.</summary>
internal sealed class DatagramServer(GameServer server, Listeners listeners)
{
    private const int MaxDgramBytes = 65_536;

    // Per socket and frame, so that a flood cannot block the server. The rest stays in the socket's buffer.
    private const int MaxPerFrame = 1000;

    // Time per socket and frame for datagrams from other machines.
    private const double MaxRemoteMs = 2;

    private readonly SocketAddress _sender = new(AddressFamily.InterNetwork);
    private readonly byte[] _received = new byte[MaxDgramBytes];
    private readonly byte[] _unsealed = new byte[MaxDgramBytes];
    private readonly byte[] _buffer = new byte[MaxDgramBytes];
    private readonly byte[] _plain = new byte[MaxDgramBytes];

    public void Update()
    {
        foreach (var (socket, isLocal) in listeners.Datagrams)
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < MaxPerFrame && socket.Poll(0, SelectMode.SelectRead) && (isLocal || HasTime(start)); i++)
                Receive(socket, isLocal);
        }
    }

    public void Send(Seat seat, Msg.ServerUdpBody body)
    {
        if (seat is not { Address: { } address, Peer: { } peer } || listeners.DatagramsAt(peer.Socket.LocalAddress!) is not { } socket)
            return;

        // Length 0 for the header: only compressed messages have one.
        _buffer[0] = 0;
        var length = body.CalculateSize();
        body.WriteTo(_plain.AsSpan(0, length));
        var size = seat.Cryptor.Encrypt(_plain, 0, length, _buffer, 1);
        try
        {
            var dgram = _buffer.AsSpan(0, 1 + size);
            socket.SendTo(peer.Seal is { } seal ? seal.Encrypt(dgram) : dgram, SocketFlags.None, address);
        }
        catch (SocketException)
        {
            // UDP may lose datagrams anyway.
        }
    }

    /// <summary>Returns null if the datagram was encrypted with another key.</summary>
    public Msg.ClientUdpBody? Decrypt(ArraySegment<byte> cipher, CsMsgCryptor cryptor)
    {
        try
        {
            var size = cryptor.Decrypt(cipher.Array!, cipher.Offset, cipher.Count, _plain, 0);
            return Wire.Parse<Msg.ClientUdpBody>(_plain.AsSpan(0, size));
        }
        catch (Exception e) when (e is CryptographicException or InvalidDataException or IOException or ArgumentException)
        {
            return null;
        }
    }

    private static bool HasTime(long start) => Stopwatch.GetElapsedTime(start).TotalMilliseconds < MaxRemoteMs;

    private void Receive(Socket socket, bool isLocal)
    {
        try
        {
            var length = socket.ReceiveFrom(_received, SocketFlags.None, _sender);
            var dgram = _received;
            if (DgramSeal.ReadConnectionId(_received.AsSpan(0, length)) is { } connectionId)
                (dgram, length) = (_unsealed, server.FindPeer(connectionId)?.Seal!.Decrypt(_received.AsSpan(0, length), _unsealed) ?? 0);
            else if (!isLocal)
                return;

            var bodyStart = 1 + dgram[0];
            if (bodyStart >= length)
                return;

            var id = Wire.Parse<Msg.ClientUdpHead>(dgram.AsSpan(1, bodyStart - 1)).PvpId;
            server.Battles.Find(battle => battle.Id == id)?.Receive(_sender, new(dgram, bodyStart, length - bodyStart));
        }
        catch (Exception e) when (e is SocketException or InvalidProtocolBufferException)
        {
            // The sender has disconnected, or the datagram is malformed.
        }
    }
}
