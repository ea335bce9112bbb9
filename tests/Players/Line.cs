using System.Net;
using System.Net.Sockets;

namespace Skirmish.Players;

/// <summary>
/// A bad line between a player and the battle's server. Datagrams get lost, come late, twice and in another order; connections
/// are cut.
/// </summary>
public sealed class Line(int seed) : IDisposable
{
    private const int Remembered = 500;

    private readonly Random _luck = new(seed);
    private readonly Socket _door = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { Blocking = false };
    private readonly Socket _near = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
    private readonly Socket _far = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
    private readonly List<(Socket Near, Socket Far)> _streams = [];
    private readonly PriorityQueue<(Socket By, EndPoint To, byte[] Bytes), double> _onTheWay = new();
    private readonly byte[] _buffer = new byte[65_536];
    private EndPoint _player = new IPEndPoint(IPAddress.Loopback, 0);
    private EndPoint? _server, _dgramServer;

    // The last ones that went to the server.
    private readonly Queue<byte[]> _dgrams = new();

    /// <summary>Shares of all datagrams.</summary>
    public double Loss { get; set; }
    public double Doubles { get; init; }

    /// <summary>Seconds that each takes, and that some take longer.</summary>
    public double Delay { get; init; }
    public double Jitter { get; init; }

    /// <summary>All that was said over connections, from both ends.</summary>
    public List<byte> Overheard { get; } = [];

    /// <summary>Nothing comes through any more, and neither end hears of it.</summary>
    public bool IsDead { get; set; }

    /// <summary>The addresses that lead to the server's by this line.</summary>
    public (UrlPort Tcp, UrlPort Udp) Through(UrlPort tcp, UrlPort udp)
    {
        if (_server == null)
        {
            foreach (var socket in (Socket[])[_door, _near, _far])
                socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
            _door.Listen();
        }
        _server = new IPEndPoint(IPAddress.Parse(tcp.Url), tcp.Port);
        _dgramServer = new IPEndPoint(IPAddress.Parse(udp.Url), udp.Port);
        return (AddressOf(_door), AddressOf(_near));
    }

    /// <summary>Somebody who has listened says the last datagrams again.</summary>
    public void Repeat()
    {
        using var thief = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        foreach (var dgram in _dgrams)
            thief.SendTo(dgram, _dgramServer!);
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
        if (_server == null || IsDead)
            return;

        while (_door.Poll(0, SelectMode.SelectRead))
            _streams.Add((_door.Accept(), Connect(_server)));
        _streams.RemoveAll(stream => !Copy(stream.Near, stream.Far) || !Copy(stream.Far, stream.Near));

        Take(_near, ref _player, _far, () => _dgramServer!);
        var server = _dgramServer!;
        Take(_far, ref server, _near, () => _player);
        while (_onTheWay.TryPeek(out var dgram, out var arrival) && arrival <= Clock.RealTime)
        {
            _onTheWay.Dequeue();
            dgram.By.SendTo(dgram.Bytes, dgram.To);
        }
    }

    public void Dispose()
    {
        Cut();
        _door.Dispose();
        _near.Dispose();
        _far.Dispose();
    }

    private static UrlPort AddressOf(Socket socket) => new("127.0.0.1", ((IPEndPoint)socket.LocalEndPoint!).Port);

    private static Socket Connect(EndPoint server)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        socket.Connect(server);
        return socket;
    }

    // A stream loses nothing.
    private bool Copy(Socket from, Socket to)
    {
        try
        {
            while (from.Poll(0, SelectMode.SelectRead))
            {
                var count = from.Receive(_buffer);
                if (count == 0)
                    throw new SocketException();
                to.Send(_buffer, count, SocketFlags.None);
                Overheard.AddRange(_buffer.AsSpan(0, count));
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

    private void Take(Socket from, ref EndPoint sender, Socket by, Func<EndPoint> to)
    {
        while (from.Poll(0, SelectMode.SelectRead))
        {
            var count = from.ReceiveFrom(_buffer, ref sender);
            if (by == _far)
                _dgrams.Enqueue(_buffer[..count]);
            if (_dgrams.Count > Remembered)
                _dgrams.Dequeue();
            var copies = _luck.NextDouble() < Loss ? 0 : _luck.NextDouble() < Doubles ? 2 : 1;
            for (; copies > 0; copies--)
                _onTheWay.Enqueue((by, to(), _buffer[..count]), Clock.RealTime + Delay + Jitter * _luck.NextDouble());
        }
    }
}
