using System.Diagnostics;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using Google.Protobuf;

namespace Skirmish.Home;

/// <summary>
/// All servers of the game in one, small enough to run inside the game: accounts, the lobby and the battles. It works while
/// <see cref="Update"/> runs, and never waits there.
/// </summary>
public sealed partial class HomeServer : IDisposable
{
    /// <summary>Whoever else would like to come in has to wait outside.</summary>
    internal const int MostPlayers = 64;

    private const int MostStrangers = 64;

    // Milliseconds of a frame for all who come from other machines. A request that has begun is finished.
    private const double MostTime = 4;

    private readonly Doors _doors;
    private readonly List<Peer> _peers = [];
    private readonly SslStreamCertificateContext? _certificate;
    private long _updateStart;

    /// <param name="store">Belongs to the server from now on.</param>
    /// <param name="key">Enciphers every connection until its player has a key of his own.</param>
    /// <param name="files">What the content network would have: records of battles, pictures.</param>
    /// <param name="port">Of the front door; 0 for any that is free. For other machines the next one is needed too.</param>
    /// <param name="open">Other machines may connect too.</param>
    /// <exception cref="SocketException">Somebody else has the port.</exception>
    /// <exception cref="CryptographicException">Other machines may not connect safely: this one cannot make a certificate.</exception>
    public HomeServer(Store store, byte[] key, DirectoryInfo files, int port = 0, bool open = false)
    {
        (Store, Key) = (store, key);
        if (open)
            _certificate = SslStreamCertificateContext.Create(Identity.Find(store), null, offline: true);
        _doors = new(port, _certificate);
        Datagrams = new(this, _doors);
        Files = new(files, open ? IPAddress.Any : IPAddress.Loopback, new(this), _certificate);
        Records = new(files);
        Ledger = new(this);
        Matching = new(this);
        Gate = new(this);
        SmallTalk = new(this);
        Teams = new(this);
        Calendar = new(this);
        Pins = new(this);
        Gossip = new(this);
        ClanCallers = new(this);
        FollowBack = new(this);
        Do(Teams.Restore);
        Battles.AddRange(store.All<RunningBattle>().Select(kept => new BattleRelay(this, kept)));
    }

    public byte[] Key { get; }

    /// <summary>By what friends know the house; empty while it is closed to them.</summary>
    public byte[] CertificateDigest => _certificate == null ? [] : ServerCertificate.DigestOf(_certificate.TargetCertificate);

    /// <summary>Where games ask for the lobby. They are sent on to another port, and know by it that they have arrived.</summary>
    public int FrontPort => _doors.FrontPort;

    /// <summary>Of the lobby and the battles.</summary>
    public int Port => _doors.Port;
    public int DatagramPort => _doors.DatagramPort;

    public Store Store { get; }
    public Calendar Calendar { get; }
    public Matching Matching { get; }
    public Pins Pins { get; }
    public Gossip Gossip { get; }
    public ClanCallers ClanCallers { get; }
    public FollowBack FollowBack { get; }
    public SmallTalk SmallTalk { get; }
    public Teams Teams { get; }
    public List<BattleRelay> Battles { get; } = [];
    public IEnumerable<Player> Players => _peers.Where(peer => peer.IsOpen).Select(peer => peer.Player).OfType<Player>();

    public Records Records { get; }

    /// <summary>Seconds since 1970. What begins, ends or comes back goes by this clock alone.</summary>
    public long Now => DateTimeOffset.UtcNow.ToUnixTimeSeconds() + Ahead;

    /// <summary>Seconds by which the house's clock was turned on, to see another day.</summary>
    public long Ahead { get; set; }

    internal Visitors Visitors { get; } = new();
    internal Gate Gate { get; }
    internal DatagramDoor Datagrams { get; }
    internal FileDoor Files { get; }
    internal Ledger Ledger { get; }

    /// <summary>The last lines that were said in the square, for whoever comes later.</summary>
    internal Queue<(Msg.CSNtfWorldChat Line, HashSet<string> Heard)> Square { get; } = new();

    /// <summary>By player: so long would it have taken to say there all that he has said, whenever he came in.</summary>
    internal Dictionary<string, double> TalkedUntil { get; } = [];

    /// <summary>They follow the reply to the running request.</summary>
    internal Queue<(Peer To, CSTcpMsg News)> Pushes { get; } = new();

    /// <summary>Null when he isn't here.</summary>
    public Player? Find(string id) => Players.FirstOrDefault(player => player.Id == id);

    /// <summary>Those of them who are here hear it after the reply to the running request.</summary>
    public void Tell(IEnumerable<string> people, IMessage news)
    {
        foreach (var player in people.Select(Find).OfType<Player>())
            player.Push(news);
    }

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        Do(FollowNetwork);
        _doors.Update(Admit);
        Do(Calendar.Update);

        // This machine first, then whoever is in, and strangers last. Among them, whoever has waited longest.
        _updateStart = Stopwatch.GetTimestamp();
        foreach (var peer in _peers.OrderBy(peer => !peer.Socket.IsLocal).ThenBy(peer => peer.IsStranger).ThenBy(peer => peer.LastServed))
        {
            // Whoever has gone leaves his line behind.
            if (!Do(peer.Update) || !peer.IsOpen)
                peer.Close();
        }
        _peers.RemoveAll(peer => !peer.IsOpen);

        Do(Gate.Update);
        Do(Datagrams.Update);
        Do(Files.Update);
        Do(Teams.Update);
        Do(Teams.Note);
        Do(Matching.Update);
        Do(Gossip.Update);
        Do(ClanCallers.Update);
        Do(FollowBack.Update);
        Do(SmallTalk.Update);
        foreach (var battle in Battles)
        {
            if (!Do(battle.Update))
                battle.Abandon();
        }
        Battles.RemoveAll(battle => battle.IsOver);
        foreach (var player in Players.Where(player => player.ResultsSince <= player.Peer.LastHeard).ToList())
        {
            player.ResultsSince = null;
            Ledger.Book(() => Settlement.TellResults(player));
        }
        Do(Ledger.Update);
    }

    public void Dispose()
    {
        Ledger.BookWaiting();
        Do(Teams.Keep);
        foreach (var battle in Battles)
            battle.Dispose();

        // On this machine another window opens the house in a moment.
        foreach (var peer in _peers)
            peer.Dismiss(peer is { Player: not null, Socket.IsLocal: true } ? Msg.REASON.RedirectHallServer : Msg.REASON.ServerStoping);
        _doors.Dispose();
        Files.Dispose();
        Store.Dispose();
    }

    internal Peer? FindLink(ulong link) => _peers.Find(peer => peer.Seal?.Link == link);

    /// <summary>Whoever comes from another machine may have to wait for the next frame.</summary>
    internal bool HasTimeFor(Peer peer) =>
        peer.Socket.IsLocal || Stopwatch.GetElapsedTime(_updateStart).TotalMilliseconds < MostTime;

    internal void SendPushes()
    {
        while (Pushes.TryDequeue(out var push))
            push.To.Send(push.News);
    }

    /// <summary>As with a request: all of it or nothing. False when it failed.</summary>
    internal bool Do(Action work)
    {
        try
        {
            work();
            Store.Commit();
            SendPushes();
            return true;
        }
        catch (Exception e)
        {
            Log.Exception(e, $"{work.Target}");
            Store.Undo();
            Pushes.Clear();
            return false;
        }
    }

    private void FollowNetwork()
    {
        if (_doors.TryFollow())
            Invite();
    }

    // When the doorstep is full, whoever has said nothing for longest makes room.
    private void Admit(TcpSocket socket)
    {
        if (!Visitors.MayEnter(socket, _peers.Count(peer => peer.IsOpen && peer.Socket.RemoteAddress!.Equals(socket.RemoteAddress))))
        {
            socket.Close(0);
            return;
        }
        _peers.Add(new(this, socket));
        var strangers = _peers.Where(peer => peer is { IsOpen: true, IsStranger: true });
        if (strangers.Count() > MostStrangers)
            strangers.OrderBy(peer => peer.Socket.IsLocal).ThenBy(peer => Visitors.IsFriend(peer.Socket)).First().Close();
    }
}
