using System.Net;
using System.Net.NetworkInformation;
using System.Net.Security;
using System.Net.Sockets;

namespace Skirmish.Home;

/// <summary>
/// Where the house listens: at two doors for its own machine, and at two with the same numbers in every network that the machine is
/// in, if friends may come. Whoever crowds there doesn't stand in the way of this machine's own games.
/// </summary>
internal sealed class Doors : IDisposable
{
    // Newcomers of a frame from other machines, who can knock faster than anybody opens.
    private const int MostNewcomers = 50;

    private readonly Socket[] _own;
    private readonly Dictionary<IPAddress, Socket[]> _friends = [];
    private readonly SslStreamCertificateContext? _certificate;

    // What another thread has found out: the machine has come into other networks.
    private volatile IPAddress[]? _moved;

    /// <param name="port">Of the front door; 0 for any that is free. For friends the next one is needed too.</param>
    /// <param name="certificate">Null when nobody may come from other machines.</param>
    /// <exception cref="SocketException">Somebody else has the port.</exception>
    public Doors(int port, SslStreamCertificateContext? certificate)
    {
        _certificate = certificate;

        // Only a firewall cares which one it is.
        SecondPort = certificate != null && port is > 0 and < IPEndPoint.MaxPort ? port + 1 : 0;
        _own = Open(IPAddress.Loopback, port, SecondPort);
        if (certificate == null)
            return;
        try
        {
            Follow([.. OwnAddresses()]);
        }
        catch
        {
            Dispose();
            throw;
        }
        NetworkChange.NetworkAddressChanged += OnMoved;
    }

    public int FrontPort => PortOf(_own[0]);
    public int Port => PortOf(_own[1]);

    /// <summary>The one that was asked for; 0 for any.</summary>
    public int SecondPort { get; }

    /// <summary>Of this machine, where friends find it.</summary>
    public IReadOnlyCollection<IPAddress> Addresses => _friends.Keys;

    public static IEnumerable<IPAddress> OwnAddresses() =>
        NetworkInterface.GetAllNetworkInterfaces()
            .Where(network => network.OperationalStatus == OperationalStatus.Up)
            .SelectMany(network => network.GetIPProperties().UnicastAddresses)
            .Select(address => address.Address)
            .Where(address => address.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(address));

    public static Socket Listen(IPEndPoint address)
    {
        var door = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { Blocking = false };
        try
        {
            door.Bind(address);
            door.Listen();
            return door;
        }
        catch
        {
            door.Dispose();
            throw;
        }
    }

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
        foreach (var door in _own)
        {
            while (TcpSocket.Accept(door, _certificate) is { } socket)
                admit(socket);
        }
        foreach (var door in _friends.Values.SelectMany(doors => doors))
        {
            for (var i = 0; i < MostNewcomers && TcpSocket.Accept(door, _certificate) is { } socket; i++)
                admit(socket);
        }
    }

    public void Dispose()
    {
        NetworkChange.NetworkAddressChanged -= OnMoved;
        foreach (var door in _friends.Values.Append(_own).SelectMany(doors => doors))
            door.Dispose();
    }

    private static int PortOf(Socket door) => ((IPEndPoint)door.LocalEndPoint!).Port;

    private static Socket[] Open(IPAddress address, int port, int second)
    {
        var front = Listen(new(address, port));
        try
        {
            return [front, Listen(new(address, second))];
        }
        catch
        {
            front.Dispose();
            throw;
        }
    }

    private void Follow(IPAddress[] addresses)
    {
        foreach (var lost in _friends.Keys.Except(addresses).ToList())
        {
            foreach (var door in _friends[lost])
                door.Dispose();
            _friends.Remove(lost);
        }
        foreach (var found in addresses.Except(_friends.Keys).ToList())
            _friends[found] = Open(found, FrontPort, Port);
    }

    private void OnMoved(object? sender, EventArgs e) => _moved = [.. OwnAddresses()];
}
