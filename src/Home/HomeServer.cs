using System.Net;
using System.Net.Sockets;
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

    private readonly Socket[] _doors;
    private readonly List<Peer> _peers = [];

    /// <param name="store">Belongs to the server from now on.</param>
    /// <param name="key">Enciphers every connection until its player has a key of his own.</param>
    /// <param name="files">What the content network would have: records of battles, pictures.</param>
    /// <param name="port">Of the front door; 0 for any that is free. For other machines the next one is needed too.</param>
    /// <param name="open">Other machines may connect too.</param>
    /// <exception cref="SocketException">Somebody else has the port.</exception>
    public HomeServer(Store store, byte[] key, DirectoryInfo files, int port = 0, bool open = false)
    {
        var address = open ? IPAddress.Any : IPAddress.Loopback;
        // Only a firewall cares which one it is.
        var second = open && port is > 0 and < IPEndPoint.MaxPort ? port + 1 : 0;
        (Store, Key) = (store, key);
        _doors = [Listen(new(address, port)), Listen(new(address, second))];
        Datagrams = new(this, new(address, second));
        Files = new(files, address, new(this));
        Records = new(files);
        Ledger = new(this);
        Matching = new(this);
        SmallTalk = new(this);
        Teams = new(this);
        Calendar = new(this);
        Pins = new(this);
        Gossip = new(this);
        ClanCallers = new(this);
        FollowBack = new(this);
    }

    public byte[] Key { get; }

    /// <summary>Where games ask for the lobby. They are sent on to another port, and know by it that they have arrived.</summary>
    public int FrontPort => ((IPEndPoint)_doors[0].LocalEndPoint!).Port;

    /// <summary>Of the lobby and the battles.</summary>
    public int Port => ((IPEndPoint)_doors[1].LocalEndPoint!).Port;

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

    internal DatagramDoor Datagrams { get; }
    internal FileDoor Files { get; }
    internal Ledger Ledger { get; }

    /// <summary>The last lines that were said in the square, for whoever comes later.</summary>
    internal Queue<(Msg.CSNtfWorldChat Line, HashSet<string> Heard)> Square { get; } = new();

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
        foreach (var door in _doors)
        {
            while (TcpSocket.Accept(door) is { } socket)
                Admit(socket);
        }
        Do(Calendar.Update);
        foreach (var peer in _peers)
        {
            if (!Do(peer.Update))
                peer.Close();
        }
        _peers.RemoveAll(peer => !peer.IsOpen);

        Do(Datagrams.Update);
        Do(Files.Update);
        Do(Teams.Update);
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
        Do(Ledger.Update);
    }

    public void Dispose()
    {
        Ledger.BookWaiting();
        foreach (var peer in _peers)
            peer.Dismiss(Msg.REASON.ServerStoping);
        foreach (var door in _doors)
            door.Dispose();
        Datagrams.Dispose();
        Files.Dispose();
        Store.Dispose();
    }

    internal static Socket Listen(IPEndPoint address)
    {
        var door = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { Blocking = false };
        door.Bind(address);
        door.Listen();
        return door;
    }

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

    // When the doorstep is full, whoever has said nothing for longest makes room.
    private void Admit(TcpSocket socket)
    {
        _peers.Add(new(this, socket));
        var strangers = _peers.Where(peer => peer is { IsOpen: true, IsStranger: true });
        if (strangers.Count() > MostStrangers)
            strangers.First().Close();
    }
}
