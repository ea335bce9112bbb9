using System.Net;
using System.Net.NetworkInformation;
using System.Net.Security;
using System.Net.Sockets;

namespace Skirmish.Home;

/// <summary>
/// Where the house listens: at one entry for its own machine, and at one with the same ports in every network that the machine is
/// in, if friends may come. Whoever crowds there doesn't stand in the way of this machine's own games.
/// </summary>
internal sealed class Doors : IDisposable
{
    // Newcomers of a frame from other machines, who can knock faster than anybody opens.
    private const int MostNewcomers = 50;

    private readonly Entry _own;
    private readonly Dictionary<IPAddress, Entry> _friends = [];
    private readonly SslStreamCertificateContext? _certificate;

    // What another thread has found out: the machine has come into other networks.
    private volatile IPAddress[]? _moved;

    /// <param name="port">Of the front door; 0 for any that is free.</param>
    /// <param name="certificate">Null when nobody may come from other machines.</param>
    /// <exception cref="SocketException">Somebody else has the port.</exception>
    public Doors(int port, SslStreamCertificateContext? certificate)
    {
        _certificate = certificate;

        // Only a firewall cares which one it is. Friends know the front door's: the house does not leave that for the next one.
        var second = certificate != null && port is > 0 and < IPEndPoint.MaxPort ? port + 1 : 0;
        try
        {
            _own = new(IPAddress.Loopback, port, second, second);
        }
        catch (SocketException) when (second != 0)
        {
            _own = new(IPAddress.Loopback, port, 0, 0);
        }
        if (certificate == null)
            return;
        NetworkChange.NetworkAddressChanged += OnMoved;
        try
        {
            if (Follow([.. OwnAddresses()]) is { } taken)
                throw taken;
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public int FrontPort => PortOf(_own.Front);
    public int Port => PortOf(_own.Lobby);
    public int DatagramPort => PortOf(_own.Datagrams);

    /// <summary>Where datagrams come in, and whether they come from this machine.</summary>
    public IEnumerable<(Socket Socket, bool IsOwn)> Datagrams =>
        _friends.Values.Select(entry => (entry.Datagrams, false)).Prepend((_own.Datagrams, true));

    /// <summary>Of this machine, where friends find it. The first is the likeliest: that network leads on to others.</summary>
    public static IEnumerable<IPAddress> OwnAddresses() =>
        NetworkInterface.GetAllNetworkInterfaces()
            .Where(network => network.OperationalStatus == OperationalStatus.Up)
            .Select(network => network.GetIPProperties())
            .OrderByDescending(network => network.GatewayAddresses.Count > 0)
            .SelectMany(network => network.UnicastAddresses)
            .Select(address => address.Address)
            .Where(address => address.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(address));

    public static Socket Listen(IPEndPoint address) => Open(address, SocketType.Stream, ProtocolType.Tcp);

    /// <summary>The socket from which somebody gets datagrams who has found the house at this address; null when it has moved.</summary>
    public Socket? DatagramsAt(IPAddress address) =>
        IPAddress.IsLoopback(address) ? _own.Datagrams : _friends.GetValueOrDefault(address)?.Datagrams;

    /// <summary>True when the machine has come into another network, and friends find the house elsewhere.</summary>
    public bool TryFollow()
    {
        if (Interlocked.Exchange(ref _moved, null) is not { } addresses || _friends.Keys.ToHashSet().SetEquals(addresses))
            return false;
        Follow(addresses);
        return true;
    }

    public void Update(Action<TcpSocket> admit)
    {
        foreach (var door in _own.Streams)
        {
            while (TcpSocket.Accept(door, _certificate) is { } socket)
                admit(socket);
        }
        foreach (var door in _friends.Values.SelectMany(entry => entry.Streams))
        {
            for (var i = 0; i < MostNewcomers && TcpSocket.Accept(door, _certificate) is { } socket; i++)
                admit(socket);
        }
    }

    public void Dispose()
    {
        NetworkChange.NetworkAddressChanged -= OnMoved;
        foreach (var entry in _friends.Values.Append(_own))
            entry.Dispose();
    }

    private static int PortOf(Socket door) => ((IPEndPoint)door.LocalEndPoint!).Port;

    private static Socket Open(IPEndPoint address, SocketType type, ProtocolType protocol)
    {
        var socket = new Socket(AddressFamily.InterNetwork, type, protocol) { Blocking = false };
        try
        {
            socket.Bind(address);
            if (type == SocketType.Stream)
                socket.Listen();
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    /// <returns>Somebody else has the port at one of them; null when that is not so.</returns>
    private SocketException? Follow(IPAddress[] addresses)
    {
        foreach (var lost in _friends.Keys.Except(addresses).ToList())
        {
            _friends[lost].Dispose();
            _friends.Remove(lost);
        }
        SocketException? taken = null;
        foreach (var found in addresses.Except(_friends.Keys).ToList())
        {
            try
            {
                _friends[found] = new(found, FrontPort, Port, DatagramPort);
            }
            catch (SocketException e)
            {
                // An address that has gone again, or isn't ready yet, does no harm: the system will tell of another change.
                Log.Warning($"Friends do not find the house at {found}: {e.Message}");
                if (e.SocketErrorCode != SocketError.AddressNotAvailable)
                    taken = e;
            }
        }
        return taken;
    }

    private void OnMoved(object? sender, EventArgs e) => _moved = [.. OwnAddresses()];

    /// <summary>All that listens at one address of this machine.</summary>
    private sealed class Entry : IDisposable
    {
        private readonly List<Socket> _open = [];

        public Entry(IPAddress address, int front, int lobby, int datagrams)
        {
            try
            {
                _open.Add(Listen(new(address, front)));
                _open.Add(Listen(new(address, lobby)));
                _open.Add(Open(new(address, datagrams), SocketType.Dgram, ProtocolType.Udp));
            }
            catch
            {
                Dispose();
                throw;
            }
        }

        public Socket Front => _open[0];
        public Socket Lobby => _open[1];
        public Socket Datagrams => _open[2];
        public IEnumerable<Socket> Streams => _open.Take(2);

        public void Dispose() => _open.ForEach(socket => socket.Dispose());
    }
}
