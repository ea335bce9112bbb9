using System.Diagnostics;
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

    // Milliseconds, for those from other machines.
    private const double MostTime = 2;

    private readonly HomeServer _home;

    // By the addresses of this machine. Its own games have one for themselves, so that nobody crowds out what they say.
    private readonly Dictionary<IPAddress, Socket> _sockets = [];
    private readonly SocketAddress _sender = new(AddressFamily.InterNetwork);
    private readonly byte[] _received = new byte[LargestDgram];
    private readonly byte[] _opened = new byte[LargestDgram];
    private readonly byte[] _buffer = new byte[LargestDgram];
    private readonly byte[] _plain = new byte[LargestDgram];

    public DatagramDoor(HomeServer home, int port)
    {
        _home = home;
        Open(IPAddress.Loopback, port);
    }

    public int Port => ((IPEndPoint)_sockets[IPAddress.Loopback].LocalEndPoint!).Port;

    /// <param name="addresses">Of this machine, where friends find it now.</param>
    public void Follow(IReadOnlyCollection<IPAddress> addresses)
    {
        foreach (var lost in _sockets.Keys.Except(addresses.Append(IPAddress.Loopback)).ToList())
        {
            _sockets[lost].Dispose();
            _sockets.Remove(lost);
        }
        foreach (var found in addresses.Except(_sockets.Keys).ToList())
            Open(found, Port);
    }

    public void Update()
    {
        foreach (var (address, socket) in _sockets)
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < MostAtOnce && socket.Poll(0, SelectMode.SelectRead) && (IPAddress.IsLoopback(address) || HasTime(start)); i++)
                Receive(socket);
        }
    }

    public void Dispose()
    {
        foreach (var socket in _sockets.Values)
            socket.Dispose();
    }

    public void Send(Seat to, Msg.ServerUdpBody body)
    {
        if (to is not { Address: { } address, Peer: { } peer } || !_sockets.TryGetValue(peer.Socket.LocalAddress!, out var socket))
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

    private void Open(IPAddress address, int port)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { Blocking = false };
        socket.Bind(new IPEndPoint(address, port));
        _sockets[address] = socket;
    }

    private void Receive(Socket socket)
    {
        try
        {
            var length = socket.ReceiveFrom(_received, SocketFlags.None, _sender);
            var dgram = _received;
            if (DgramSeal.LinkOf(_received.AsSpan(0, length)) is { } link)
                (dgram, length) = (_opened, _home.FindLink(link)?.Seal!.Open(_received.AsSpan(0, length), _opened) ?? 0);
            else if (socket != _sockets[IPAddress.Loopback])
                return;

            var bodyStart = 1 + dgram[0];
            if (bodyStart >= length)
                return;

            var id = Wire.Parse<Msg.ClientUdpHead>(dgram.AsSpan(1, bodyStart - 1)).PvpId;
            _home.Battles.Find(battle => battle.Id == id)?.Receive(_sender, new(dgram, bodyStart, length - bodyStart));
        }
        catch (Exception e) when (e is SocketException or InvalidProtocolBufferException)
        {
            // A peer that has gone away, or nonsense.
        }
    }
}
