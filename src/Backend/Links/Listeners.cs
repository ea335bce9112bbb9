using System.Net;
using System.Net.NetworkInformation;
using System.Net.Security;
using System.Net.Sockets;

namespace Skirmish.Backend;

/// <summary>
/// The server's listening sockets: one set for clients on this machine and, if other machines may connect, one set with the same
/// ports for each network address. The sets are separate, so that a flood of remote connections cannot block local clients.
/// </summary>
internal sealed class Listeners : IDisposable
{
    // Limits how long a flood of remote connections can hold up a frame.
    private const int MaxRemoteAcceptsPerFrame = 50;

    private readonly SocketSet _local;
    private readonly Dictionary<IPAddress, SocketSet> _remote = [];
    private readonly SslStreamCertificateContext? _certificate;

    // Set on another thread when the machine's network addresses have changed.
    private volatile IPAddress[]? _newAddresses;

    /// <param name="port">The public port. 0 for any free one.</param>
    /// <param name="certificate">Null if only this machine may connect.</param>
    /// <exception cref="SocketException">The port is in use.</exception>
    public Listeners(int port, SslStreamCertificateContext? certificate)
    {
        _certificate = certificate;

        // The second port is easier to open in a firewall if it always follows the public one. If it is in use, any other port is taken.
        var secondPort = certificate != null && port is > 0 and < IPEndPoint.MaxPort ? port + 1 : 0;
        try
        {
            _local = new(IPAddress.Loopback, port, secondPort, secondPort);
        }
        catch (SocketException) when (secondPort != 0)
        {
            _local = new(IPAddress.Loopback, port, 0, 0);
        }
        if (certificate == null)
            return;
        NetworkChange.NetworkAddressChanged += OnAddressesChanged;
        try
        {
            if (ListenAt([.. OwnAddresses()]) is { } portError)
                throw portError;
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public int PublicPort => PortOf(_local.Public);
    public int Port => PortOf(_local.Lobby);
    public int DatagramPort => PortOf(_local.Datagrams);

    /// <summary>All UDP sockets, and whether their senders are on this machine.</summary>
    public IEnumerable<(Socket Socket, bool IsLocal)> Datagrams =>
        _remote.Values.Select(set => (set.Datagrams, false)).Prepend((_local.Datagrams, true));

    /// <summary>The machine's IPv4 addresses. Those of networks with a gateway come first.</summary>
    public static IEnumerable<IPAddress> OwnAddresses() =>
        NetworkInterface.GetAllNetworkInterfaces()
            .Where(network => network.OperationalStatus == OperationalStatus.Up)
            .Select(network => network.GetIPProperties())
            .OrderByDescending(network => network.GatewayAddresses.Count > 0)
            .SelectMany(network => network.UnicastAddresses)
            .Select(address => address.Address)
            .Where(address => address.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(address));

    public static Socket Listen(IPEndPoint address) => Open(address, SocketType.Stream, ProtocolType.Tcp);

    /// <summary>The UDP socket for clients that are connected to this address. Null if the machine no longer has it.</summary>
    public Socket? DatagramsAt(IPAddress address) =>
        IPAddress.IsLoopback(address) ? _local.Datagrams : _remote.GetValueOrDefault(address)?.Datagrams;

    /// <summary>Listens at the machine's current addresses. Returns true if they have changed since the last call.</summary>
    public bool UpdateAddresses()
    {
        if (Interlocked.Exchange(ref _newAddresses, null) is not { } addresses || _remote.Keys.ToHashSet().SetEquals(addresses))
            return false;
        ListenAt(addresses);
        return true;
    }

    public void Update(Action<TcpSocket> admit)
    {
        foreach (var listener in _local.Streams)
        {
            while (TcpSocket.Accept(listener, _certificate) is { } socket)
                admit(socket);
        }
        foreach (var listener in _remote.Values.SelectMany(set => set.Streams))
        {
            for (var i = 0; i < MaxRemoteAcceptsPerFrame && TcpSocket.Accept(listener, _certificate) is { } socket; i++)
                admit(socket);
        }
    }

    public void Dispose()
    {
        NetworkChange.NetworkAddressChanged -= OnAddressesChanged;
        foreach (var set in _remote.Values.Append(_local))
            set.Dispose();
    }

    private static int PortOf(Socket socket) => ((IPEndPoint)socket.LocalEndPoint!).Port;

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

    /// <returns>The error if a port was in use at one of the addresses, otherwise null.</returns>
    private SocketException? ListenAt(IPAddress[] addresses)
    {
        foreach (var removed in _remote.Keys.Except(addresses).ToList())
        {
            _remote[removed].Dispose();
            _remote.Remove(removed);
        }
        SocketException? portError = null;
        foreach (var added in addresses.Except(_remote.Keys).ToList())
        {
            try
            {
                _remote[added] = new(added, PublicPort, Port, DatagramPort);
            }
            catch (SocketException e)
            {
                // The address may already be gone, or not be ready yet. Another change event follows in both cases.
                Log.Warning($"Cannot accept connections at {added}: {e.Message}");
                if (e.SocketErrorCode != SocketError.AddressNotAvailable)
                    portError = e;
            }
        }
        return portError;
    }

    private void OnAddressesChanged(object? sender, EventArgs e) => _newAddresses = [.. OwnAddresses()];

    /// <summary>The sockets of one network address.</summary>
    private sealed class SocketSet : IDisposable
    {
        private readonly List<Socket> _open = [];

        public SocketSet(IPAddress address, int @public, int lobby, int datagrams)
        {
            try
            {
                _open.Add(Listen(new(address, @public)));
                _open.Add(Listen(new(address, lobby)));
                _open.Add(Open(new(address, datagrams), SocketType.Dgram, ProtocolType.Udp));
            }
            catch
            {
                Dispose();
                throw;
            }
        }

        public Socket Public => _open[0];
        public Socket Lobby => _open[1];
        public Socket Datagrams => _open[2];
        public IEnumerable<Socket> Streams => _open.Take(2);

        public void Dispose() => _open.ForEach(socket => socket.Dispose());
    }
}
