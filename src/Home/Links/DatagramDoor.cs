using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using Google.Protobuf;

namespace Skirmish.Home;

/// <summary>Hands the datagrams of all battles to their battles, and sends what those say.</summary>
internal sealed class DatagramDoor(HomeServer home, Doors doors)
{
    private const int LargestDgram = 65_536;

    // The rest waits for the next time: a flood must not hold up everybody else.
    private const int MostAtOnce = 1000;

    // Milliseconds, for those from other machines.
    private const double MostTime = 2;

    private readonly SocketAddress _sender = new(AddressFamily.InterNetwork);
    private readonly byte[] _received = new byte[LargestDgram];
    private readonly byte[] _opened = new byte[LargestDgram];
    private readonly byte[] _buffer = new byte[LargestDgram];
    private readonly byte[] _plain = new byte[LargestDgram];

    public void Update()
    {
        foreach (var (socket, isOwn) in doors.Datagrams)
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < MostAtOnce && socket.Poll(0, SelectMode.SelectRead) && (isOwn || HasTime(start)); i++)
                Receive(socket, isOwn);
        }
    }

    public void Send(Seat to, Msg.ServerUdpBody body)
    {
        if (to is not { Address: { } address, Peer: { } peer } || doors.DatagramsAt(peer.Socket.LocalAddress!) is not { } socket)
            return;

        // The head's length, and an empty head: such a message is never compressed.
        _buffer[0] = 0;
        var length = body.CalculateSize();
        body.WriteTo(_plain.AsSpan(0, length));
        var size = to.Cryptor.Encrypt(_plain, 0, length, _buffer, 1);
        try
        {
            var dgram = _buffer.AsSpan(0, 1 + size);
            socket.SendTo(peer.Seal is { } seal ? seal.Close(dgram) : dgram, SocketFlags.None, address);
        }
        catch (SocketException)
        {
            // Lost, as datagrams may be.
        }
    }

    /// <summary>Null when the key doesn't fit.</summary>
    public Msg.ClientUdpBody? Open(ArraySegment<byte> cipher, CsMsgCryptor cryptor)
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

    private static bool HasTime(long start) => Stopwatch.GetElapsedTime(start).TotalMilliseconds < MostTime;

    private void Receive(Socket socket, bool isOwn)
    {
        try
        {
            var length = socket.ReceiveFrom(_received, SocketFlags.None, _sender);
            var dgram = _received;
            if (DgramSeal.LinkOf(_received.AsSpan(0, length)) is { } link)
                (dgram, length) = (_opened, home.FindLink(link)?.Seal!.Open(_received.AsSpan(0, length), _opened) ?? 0);
            else if (!isOwn)
                return;

            var bodyStart = 1 + dgram[0];
            if (bodyStart >= length)
                return;

            var id = Wire.Parse<Msg.ClientUdpHead>(dgram.AsSpan(1, bodyStart - 1)).PvpId;
            home.Battles.Find(battle => battle.Id == id)?.Receive(_sender, new(dgram, bodyStart, length - bodyStart));
        }
        catch (Exception e) when (e is SocketException or InvalidProtocolBufferException)
        {
            // A peer that has gone away, or nonsense.
        }
    }
}
