using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using Google.Protobuf;

namespace Skirmish.Home;

/// <summary>Hands the datagrams of all battles to their battles, and sends what those say.</summary>
internal sealed class DatagramDoor : IDisposable
{
    private const int LargestDgram = 65_536;

    // The rest waits for the next time: a flood must not hold up everybody else.
    private const int MostAtOnce = 1000;

    private readonly HomeServer _home;
    private readonly Socket _socket;
    private readonly SocketAddress _sender = new(AddressFamily.InterNetwork);
    private readonly byte[] _received = new byte[LargestDgram];
    private readonly byte[] _buffer = new byte[LargestDgram];
    private readonly byte[] _plain = new byte[LargestDgram];

    public DatagramDoor(HomeServer home, IPEndPoint address)
    {
        _home = home;
        _socket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { Blocking = false };
        _socket.Bind(address);
    }

    public int Port => ((IPEndPoint)_socket.LocalEndPoint!).Port;

    public void Update()
    {
        for (var i = 0; i < MostAtOnce && _socket.Poll(0, SelectMode.SelectRead); i++)
            Receive();
    }

    public void Dispose() => _socket.Dispose();

    public void Send(Seat to, Msg.ServerUdpBody body)
    {
        if (to.Address == null)
            return;

        // The head's length, and an empty head: such a message is never compressed.
        _buffer[0] = 0;
        var length = body.CalculateSize();
        body.WriteTo(_plain.AsSpan(0, length));
        var size = to.Cryptor.Encrypt(_plain, 0, length, _buffer, 1);
        try
        {
            _socket.SendTo(_buffer.AsSpan(0, 1 + size), SocketFlags.None, to.Address);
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

    private void Receive()
    {
        try
        {
            var length = _socket.ReceiveFrom(_received, SocketFlags.None, _sender);
            var bodyStart = 1 + _received[0];
            if (bodyStart >= length)
                return;

            var id = Wire.Parse<Msg.ClientUdpHead>(_received.AsSpan(1, bodyStart - 1)).PvpId;
            _home.Battles.Find(battle => battle.Id == id)?.Receive(_sender, new(_received, bodyStart, length - bodyStart));
        }
        catch (Exception e) when (e is SocketException or InvalidProtocolBufferException)
        {
            // A peer that has gone away, or nonsense.
        }
    }
}
