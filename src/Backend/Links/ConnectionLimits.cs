using System.Net;

namespace Skirmish.Backend;

/// <summary>
/// Limits connections and registrations from other machines, for each machine and for all together. Clients on the server's own
/// machine are not limited.
/// </summary>
internal sealed class ConnectionLimits
{
    /// <summary>Enough for two clients in a battle, with some connections left over that have not timed out yet.</summary>
    public const int MaxPerMachine = 10;

    // The number of player slots that are reserved for clients on the server's own machine.
    private const int ReservedForLocal = 4;

    // For each machine.
    private const double ConnectionBurst = 30;
    private const double ConnectionsPerSecond = 1;
    private const double RegistrationBurst = 5;
    private const double RegistrationsPerSecond = 1 / 600.0;

    // For all machines together. Connections from machines with a known player are not counted.
    private const double TotalConnectionBurst = 200;
    private const double TotalConnectionsPerSecond = 20;
    private const double TotalRegistrationBurst = 100;
    private const double TotalRegistrationsPerSecond = 1 / 60.0;

    private const int MaxKnownMachines = 10_000;

    private readonly Dictionary<IPAddress, Machine> _machines = [];
    private readonly TokenBucket _connections = new(TotalConnectionBurst, TotalConnectionsPerSecond);
    private readonly TokenBucket _registrations = new(TotalRegistrationBurst, TotalRegistrationsPerSecond);

    private sealed record Machine(TokenBucket Connections, TokenBucket Registrations)
    {
        public bool HasPlayer;
    }

    /// <param name="openConnections">The machine's other connections.</param>
    public bool MayConnect(TcpSocket socket, int openConnections) =>
        socket.IsLocal || (openConnections < MaxPerMachine && Find(socket).Connections.TryTake()
            && (HasPlayer(socket) || _connections.TryTake()));

    /// <summary>A player has logged in from this machine, so the limit for all machines no longer applies to it.</summary>
    public bool HasPlayer(TcpSocket socket) => Find(socket).HasPlayer;

    public void AddPlayer(TcpSocket socket) => Find(socket).HasPlayer = true;

    /// <param name="players">The number of other players who are logged in.</param>
    public static bool HasRoom(TcpSocket socket, int players) =>
        players < GameServer.MaxPlayers - (socket.IsLocal ? 0 : ReservedForLocal);

    public bool MayRegister(TcpSocket socket) => socket.IsLocal || (Find(socket).Registrations.TryTake() && _registrations.TryTake());

    private Machine Find(TcpSocket socket)
    {
        if (_machines.TryGetValue(socket.RemoteAddress!, out var machine))
            return machine;
        if (_machines.Count >= MaxKnownMachines && _machines.FirstOrDefault(entry => !entry.Value.HasPlayer).Key is { } oldest)
            _machines.Remove(oldest);
        return _machines[socket.RemoteAddress!] =
            new(new(ConnectionBurst, ConnectionsPerSecond), new(RegistrationBurst, RegistrationsPerSecond));
    }
}
