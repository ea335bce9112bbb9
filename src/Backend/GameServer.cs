using System.Diagnostics;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using Google.Protobuf;

namespace Skirmish.Backend;

/// <summary>
/// The game's server: accounts, lobby and battles. It is small enough to run inside the client. All work happens in
/// <see cref="Update"/>, which never blocks.
/// </summary>
public sealed partial class GameServer : IDisposable
{
    /// <summary>Further players wait in the <see cref="LoginQueue"/>.</summary>
    internal const int MaxPlayers = 64;

    private const int MaxAnonymous = 64;

    // Time per frame for requests from other machines. A request that has started may exceed it.
    private const double MaxRemoteMs = 4;

    // Every so many frames, logins come before the requests of logged-in players, who could otherwise use up the time of every frame.
    private const int LoginFrames = 8;

    private readonly Listeners _listeners;
    private readonly List<Peer> _peers = [];
    private readonly SslStreamCertificateContext? _certificate;
    private long _updateStart;
    private int _frame;

    /// <param name="store">Disposed together with the server.</param>
    /// <param name="key">Encrypts each connection until the player gets a session key at login.</param>
    /// <param name="files">The folder that <see cref="Files"/> serves: battle replays and pictures.</param>
    /// <param name="port">The public port, or 0 for any free one. If other machines may connect, the next two are used too.</param>
    /// <param name="open">Whether other machines may connect.</param>
    /// <exception cref="SocketException">The port is in use.</exception>
    /// <exception cref="CryptographicException">No certificate could be created, which connections from other machines need.</exception>
    public GameServer(Store store, byte[] key, DirectoryInfo files, int port = 0, bool open = false)
    {
        (Store, Key) = (store, key);
        if (open)
            _certificate = SslStreamCertificateContext.Create(CertificateStore.GetOrCreate(store), null, offline: true);
        _listeners = new(port, _certificate);
        Datagrams = new(this, _listeners);
        // Follows the other ports, so that a firewall can be opened for it as well.
        var filePort = open && PublicPort + 2 <= IPEndPoint.MaxPort ? PublicPort + 2 : 0;
        Files = new(files, new(open ? IPAddress.Any : IPAddress.Loopback, filePort), new(this), _certificate);
        Replays = new(files);
        PendingResults = new(this);
        Matchmaking = new(this);
        LoginQueue = new(this);
        ChatBots = new(this);
        Teams = new(this);
        Calendar = new(this);
        NoticeIndex = new(this);
        BoardBots = new(this);
        ClanBots = new(this);
        FollowBots = new(this);
        RunTransaction(Teams.Restore);
        Battles.AddRange(store.All<RunningBattle>().Select(saved => new BattleRelay(this, saved)));
    }

    public byte[] Key { get; }

    /// <summary>Identifies the server to clients on other machines. Empty if these may not connect.</summary>
    public byte[] CertificateDigest => _certificate == null ? [] : ServerCertificate.DigestOf(_certificate.TargetCertificate);

    /// <summary>Where clients connect first. They are redirected to <see cref="Port"/>.</summary>
    public int PublicPort => _listeners.PublicPort;

    /// <summary>The port of the lobby and of battles.</summary>
    public int Port => _listeners.Port;
    public int DatagramPort => _listeners.DatagramPort;

    public Store Store { get; }
    public Calendar Calendar { get; }
    public Matchmaking Matchmaking { get; }
    public NoticeIndex NoticeIndex { get; }
    public BoardBots BoardBots { get; }
    public ClanBots ClanBots { get; }
    public FollowBots FollowBots { get; }
    public ChatBots ChatBots { get; }
    public Teams Teams { get; }
    public List<BattleRelay> Battles { get; } = [];
    public IEnumerable<Player> Players => _peers.Where(peer => peer.IsOpen).Select(peer => peer.Player).OfType<Player>();

    public Replays Replays { get; }

    /// <summary>The server's time in Unix seconds. All dates and deadlines are compared with it.</summary>
    public long Now => DateTimeOffset.UtcNow.ToUnixTimeSeconds() + ClockOffset;

    /// <summary>Seconds added to the system time, to test other days.</summary>
    public long ClockOffset { get; set; }

    internal ConnectionLimits Limits { get; } = new();
    internal LoginQueue LoginQueue { get; }
    internal DatagramServer Datagrams { get; }
    internal FileServer Files { get; }
    internal PendingResults PendingResults { get; }

    /// <summary>The latest messages of the world chat, with the players who have received them. Other players get them at login.</summary>
    internal Queue<(Msg.CSNtfWorldChat Message, HashSet<string> Recipients)> ChatHistory { get; } = new();

    /// <summary>
    /// For the rate limit of the world chat, by player: when the next message would be due at the normal interval. Kept after logout.
    /// </summary>
    internal Dictionary<string, double> ChatRateTimes { get; } = [];

    /// <summary>Notifications to be sent after the reply to the current request. Dropped if the request fails.</summary>
    internal Queue<(Peer Recipient, CSTcpMsg Notification)> Pushes { get; } = new();

    /// <summary>Returns null if the player is offline.</summary>
    public Player? Find(string id) => Players.FirstOrDefault(player => player.Id == id);

    /// <summary>Notifies those of the players who are online.</summary>
    public void Notify(IEnumerable<string> playerIds, IMessage notification)
    {
        foreach (var player in playerIds.Select(Find).OfType<Player>())
            player.Push(notification);
    }

    /// <summary>Called once per frame.</summary>
    public void Update()
    {
        RunTransaction(UpdateAddresses);
        _listeners.Update(AddPeer);
        RunTransaction(Calendar.Update);

        // Time is limited, so the order is: local clients, logged-in players, anonymous clients. In each group, the client that has waited
        // longest comes first.
        _updateStart = Stopwatch.GetTimestamp();
        var loginsFirst = ++_frame % LoginFrames == 0;
        foreach (var peer in _peers.OrderBy(peer => !peer.Socket.IsLocal).ThenBy(peer => peer.IsAnonymous != loginsFirst)
            .ThenBy(peer => peer.LastServed))
        {
            if (!RunTransaction(peer.Update) || !peer.IsOpen)
                peer.Close();
        }
        _peers.RemoveAll(peer => !peer.IsOpen);

        RunTransaction(LoginQueue.Update);
        RunTransaction(Datagrams.Update);
        RunTransaction(Files.Update);
        RunTransaction(Teams.Update);
        RunTransaction(Teams.SaveRegularly);
        RunTransaction(Matchmaking.Update);
        RunTransaction(BoardBots.Update);
        RunTransaction(ClanBots.Update);
        RunTransaction(FollowBots.Update);
        RunTransaction(ChatBots.Update);
        foreach (var battle in Battles)
        {
            if (!RunTransaction(battle.Update))
                battle.Abandon();
        }
        Battles.RemoveAll(battle => battle.IsOver);
        foreach (var player in Players.Where(player => player.ResultsSince <= player.Peer.LastHeard).ToList())
        {
            player.ResultsSince = null;
            PendingResults.Apply(() => Settlement.DeliverResults(player));
        }
        RunTransaction(PendingResults.Update);
    }

    public void Dispose()
    {
        PendingResults.Retry();
        RunTransaction(Teams.Save);
        foreach (var battle in Battles)
            battle.Dispose();

        // Another client on this machine is about to take over as server, and the others should reconnect to it.
        foreach (var peer in _peers)
            peer.Disconnect(peer is { Player: not null, Socket.IsLocal: true } ? Msg.REASON.RedirectHallServer : Msg.REASON.ServerStoping);
        _listeners.Dispose();
        Files.Dispose();
        Store.Dispose();
    }

    internal Peer? FindPeer(ulong connectionId) => _peers.Find(peer => peer.Seal?.ConnectionId == connectionId);

    /// <summary>False if the peer has to wait for the next frame, because remote clients have used up their time.</summary>
    internal bool HasTimeFor(Peer peer) =>
        peer.Socket.IsLocal || Stopwatch.GetElapsedTime(_updateStart).TotalMilliseconds < MaxRemoteMs;

    internal void SendPushes()
    {
        while (Pushes.TryDequeue(out var push))
            push.Recipient.Send(push.Notification);
    }

    /// <summary>Commits the changes and sends the notifications of an action, or drops both and returns false if it throws.</summary>
    internal bool RunTransaction(Action action)
    {
        try
        {
            action();
            Store.Commit();
            SendPushes();
            return true;
        }
        catch (Exception e)
        {
            Log.Exception(e, $"{action.Target}");
            Store.Rollback();
            Pushes.Clear();
            return false;
        }
    }

    private void UpdateAddresses()
    {
        if (_listeners.UpdateAddresses())
            PrintInvitation();
    }

    // If there are too many anonymous clients, the oldest one from another machine is disconnected, if possible from a machine without
    // known players.
    private void AddPeer(TcpSocket socket)
    {
        if (!Limits.MayConnect(socket, _peers.Count(peer => peer.IsOpen && peer.Socket.RemoteAddress!.Equals(socket.RemoteAddress))))
        {
            socket.Close(0);
            return;
        }
        _peers.Add(new(this, socket));
        var anonymous = _peers.Where(peer => peer is { IsOpen: true, IsAnonymous: true });
        if (anonymous.Count() > MaxAnonymous)
            anonymous.OrderBy(peer => peer.Socket.IsLocal).ThenBy(peer => Limits.HasPlayer(peer.Socket)).First().Close();
    }
}
