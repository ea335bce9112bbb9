using System.Net;
using System.Net.Sockets;
using Google.Protobuf;
using Skirmish.Home;
using Skirmish.Players;
using Skirmish.Transport;

namespace Skirmish.Bench;

/// <summary>
/// Damaged frames and datagrams for a house in which two people fight, and for a game whose server has gone mad. Nothing may
/// break or grow, and the two notice nothing. It never leaves this machine.
/// </summary>
public sealed class VandalsBench
{
    // For the two together.
    private const int Messages = 10_000_000;

    // Until all buffers are there that will be needed.
    private const int FirstWaves = 100;

    private const double Step = 1 / 30.0;
    private const int DgramsAtOnce = 900;
    private const int FramesAtOnce = 20;

    private readonly Nonsense _nonsense = new(seed: 3);
    private readonly byte[][] _honest;
    private readonly Random _luck = new(5);
    private int _frames, _dgrams;

    private VandalsBench(byte[] key)
    {
        var cryptor = new CsMsgCryptor { CryptKey = key };
        _honest = [.. Enum.GetValues<Msg.CSMsgID>().Where(id => Envelope.RecordOf(id) != null).Select(id => Pack(id, cryptor))];
    }

    public static void Run()
    {
        using var house = new House();
        var bench = new VandalsBench(house.Home.Key);
        bench.AttackHouse(house);
        bench.AttackGame();
    }

    private byte[] Next() => _nonsense.Damage(_honest[_luck.Next(_honest.Length)]);

    private byte[] Pack(Msg.CSMsgID id, CsMsgCryptor cryptor)
    {
        var msg = Envelope.Put(_nonsense.Make(Envelope.RecordOf(id)!));
        var frame = new byte[msg.MaxFrameLength];
        return frame[..msg.Pack(frame, cryptor)];
    }

    private void AttackHouse(House house)
    {
        LightPlayer[] people = [house.Enter("ada"), house.Enter("ben")];
        foreach (var player in people)
            player.Play(Msg.PVPMODE.Normal);
        house.Run(() => people.All(player => player.IsUpToDate));
        var battle = house.Home.Battles[0];
        var stalls = people.Sum(player => player.Stalls);
        using var vandal = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        vandal.Connect(IPAddress.Loopback, people[0].StreamAddress.Port);
        var head = new Msg.ClientUdpHead { PvpId = battle.Id }.ToByteArray();

        Attack("vandals.house", () =>
        {
            house.Run(Step);
            for (var i = 0; i < DgramsAtOnce; i++)
                vandal.Send([(byte)head.Length, .. head, .. Next()]);
            _dgrams += DgramsAtOnce;
            Knock(house.Home.Port);
        });
        StepFigures.Print("vandals.house.stalls", people.Sum(player => player.Stalls) - stalls);
        house.Run(() => people.All(player => player.BattlesPlayed == 1), seconds: 1200);
        StepFigures.Print("vandals.house.diverged", battle.Divergences);
    }

    // A stranger says one thing, and is cut off or not.
    private void Knock(int port)
    {
        using var stranger = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        stranger.Connect(IPAddress.Loopback, port);
        stranger.Send(Next());
        _frames++;
    }

    private void AttackGame()
    {
        using var door = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        using var dgrams = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        foreach (var socket in (Socket[])[door, dgrams])
            socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        door.Listen();
        var (session, stream) = (new TcpNetwork(), new UdpNetwork());
        stream.Login(AddressOf(dgrams), 1, 1, new byte[CsMsgCryptor.BlockSize], "ada");
        EndPoint game = new IPEndPoint(IPAddress.Loopback, 0);
        dgrams.ReceiveFrom(new byte[1024], ref game);

        Socket? server = null;
        Attack("vandals.game", () =>
        {
            Clock.Advance(Step);
            if (session.State == NetworkState.Disconnected)
                session.Connect(AddressOf(door), null);
            if (door.Poll(0, SelectMode.SelectRead))
                server = door.Accept();
            for (var i = 0; i < FramesAtOnce && server != null; i++)
                server = Send(server);
            for (var i = 0; i < DgramsAtOnce; i++)
                dgrams.SendTo([0, .. Next()], game);
            _dgrams += DgramsAtOnce;
            session.Update();
            stream.Update();
        });
        session.Disconnect();
        stream.Disconnect();
        server?.Dispose();
    }

    // Null when the game has hung up.
    private Socket? Send(Socket server)
    {
        try
        {
            server.Send(Next());
            _frames++;
            return server;
        }
        catch (SocketException)
        {
            server.Dispose();
            return null;
        }
    }

    private void Attack(string name, Action wave)
    {
        for (var i = 0; i < FirstWaves; i++)
            wave();
        (_frames, _dgrams) = (0, 0);
        var before = GC.GetTotalMemory(forceFullCollection: true);
        while (_frames + _dgrams < Messages / 2)
            wave();
        StepFigures.Print($"{name}.datagrams", _dgrams);
        StepFigures.Print($"{name}.frames", _frames);
        StepFigures.Print($"{name}.growth_mb", (GC.GetTotalMemory(forceFullCollection: true) - before) / 1e6);
    }

    private static UrlPort AddressOf(Socket socket) => new("127.0.0.1", ((IPEndPoint)socket.LocalEndPoint!).Port);
}
