using System.Net;
using System.Net.Sockets;

namespace Skirmish.Players;

/// <summary>
/// A proxy that simulates a bad connection: it drops, delays, duplicates and reorders datagrams, and can cut TCP connections.
/// </summary>
public sealed class FaultyNetwork(int seed) : IDisposable
{
    private const int MaxStoredDgrams = 500;

    private readonly Random _random = new(seed);
    private readonly Socket _listener = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { Blocking = false };
    private readonly Socket _clientSocket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
    private readonly Socket _serverSocket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
    private readonly List<(Socket Near, Socket Far)> _streams = [];
    private readonly PriorityQueue<(Socket By, EndPoint To, byte[] Bytes), double> _inTransit = new();
    private readonly byte[] _buffer = new byte[65_536];
    private EndPoint _player = new IPEndPoint(IPAddress.Loopback, 0);
    private EndPoint? _server, _dgramServer;

    // The last datagrams that were sent to the server, for Repeat.
    private readonly Queue<byte[]> _sentDgrams = new();

    /// <summary>The probabilities that a datagram is lost or duplicated.</summary>
    public double Loss { get; set; }
    public double Duplicates { get; init; }

    /// <summary>The delay of all datagrams in seconds, and the maximum additional delay.</summary>
    public double Delay { get; init; }
    public double Jitter { get; init; }

    /// <summary>All bytes that were sent over TCP, in both directions.</summary>
    public List<byte> RecordedBytes { get; } = [];

    /// <summary>Nothing is transferred any more, but the connections stay open.</summary>
    public bool IsBlocked { get; set; }

    /// <summary>Returns the proxy's own addresses, through which clients reach the given ones.</summary>
    public (UrlPort Tcp, UrlPort Udp) Forward(UrlPort tcp, UrlPort udp)
    {
        if (_server == null)
        {
            foreach (var socket in (Socket[])[_listener, _clientSocket, _serverSocket])
                socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
            _listener.Listen();
        }
        _server = new IPEndPoint(IPAddress.Parse(tcp.Url), tcp.Port);
        _dgramServer = new IPEndPoint(IPAddress.Parse(udp.Url), udp.Port);
        return (AddressOf(_listener), AddressOf(_clientSocket));
    }

    /// <summary>A replay attack: sends the last datagrams again from another socket.</summary>
    public void Repeat()
    {
        using var attacker = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        foreach (var dgram in _sentDgrams)
            attacker.SendTo(dgram, _dgramServer!);
    }

    public void Cut()
    {
        foreach (var (near, far) in _streams)
        {
            near.Dispose();
            far.Dispose();
        }
        _streams.Clear();
    }

    public void Update()
    {
        if (_server == null || IsBlocked)
            return;

        while (_listener.Poll(0, SelectMode.SelectRead))
            _streams.Add((_listener.Accept(), Connect(_server)));
        _streams.RemoveAll(stream => !ForwardBytes(stream.Near, stream.Far) || !ForwardBytes(stream.Far, stream.Near));

        ForwardDgrams(_clientSocket, ref _player, _serverSocket, () => _dgramServer!);
        var server = _dgramServer!;
        ForwardDgrams(_serverSocket, ref server, _clientSocket, () => _player);
        while (_inTransit.TryPeek(out var dgram, out var arrival) && arrival <= Clock.RealTime)
        {
            _inTransit.Dequeue();
            dgram.By.SendTo(dgram.Bytes, dgram.To);
        }
    }

    public void Dispose()
    {
        Cut();
        _listener.Dispose();
        _clientSocket.Dispose();
        _serverSocket.Dispose();
    }

    private static UrlPort AddressOf(Socket socket) => new("127.0.0.1", ((IPEndPoint)socket.LocalEndPoint!).Port);

    private static Socket Connect(EndPoint server)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        socket.Connect(server);
        return socket;
    }

    // TCP connections are reliable, so nothing is dropped here.
    private bool ForwardBytes(Socket from, Socket to)
    {
        try
        {
            while (from.Poll(0, SelectMode.SelectRead))
            {
                var count = from.Receive(_buffer);
                if (count == 0)
                    throw new SocketException();
                to.Send(_buffer, count, SocketFlags.None);
                RecordedBytes.AddRange(_buffer.AsSpan(0, count));
            }
            return true;
        }
        catch (SocketException)
        {
            from.Dispose();
            to.Dispose();
            return false;
        }
    }

    private void ForwardDgrams(Socket from, ref EndPoint sender, Socket output, Func<EndPoint> getRecipient)
    {
        while (from.Poll(0, SelectMode.SelectRead))
        {
            var count = from.ReceiveFrom(_buffer, ref sender);
            if (output == _serverSocket)
                _sentDgrams.Enqueue(_buffer[..count]);
            if (_sentDgrams.Count > MaxStoredDgrams)
                _sentDgrams.Dequeue();
            var copies = _random.NextDouble() < Loss ? 0 : _random.NextDouble() < Duplicates ? 2 : 1;
            for (; copies > 0; copies--)
                _inTransit.Enqueue((output, getRecipient(), _buffer[..count]), Clock.RealTime + Delay + Jitter * _random.NextDouble());
        }
    }
}
