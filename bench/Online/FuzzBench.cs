using System.Net;
using System.Net.Sockets;
using Google.Protobuf;
using Skirmish.Backend;
using Skirmish.Players;
using Skirmish.Transport;

namespace Skirmish.Bench;

/// <summary>
/// Sends damaged messages and datagrams to a server during a battle, and to a client. Nothing may crash or leak memory, and the battle must
/// go on undisturbed. Only uses the local machine.
/// </summary>
public sealed class FuzzBench
{
    // Half of them are sent to the server, half to the client.
    private const int Messages = 10_000_000;

    // Warm-up, until all buffers are allocated.
    private const int WarmUp = 100;

    private const double Step = 1 / 30.0;
    private const int DgramsPerBatch = 900;
    private const int FramesPerBatch = 20;

    private readonly MessageFuzzer _fuzzer = new(seed: 3);
    private readonly byte[][] _validMessages;
    private readonly Random _random = new(5);
    private int _frames, _dgrams;

    private FuzzBench(byte[] key)
    {
        var cryptor = new CsMsgCryptor { CryptKey = key };
        _validMessages = [.. Enum.GetValues<Msg.CSMsgID>().Where(id => Envelope.RecordOf(id) != null).Select(id => Pack(id, cryptor))];
    }

    public static void Run()
    {
        using var server = new TestHost();
        var bench = new FuzzBench(server.Server.Key);
        bench.AttackServer(server);
        bench.AttackClient();
    }

    private byte[] CreateDamagedMessage() => _fuzzer.Damage(_validMessages[_random.Next(_validMessages.Length)]);

    private byte[] Pack(Msg.CSMsgID id, CsMsgCryptor cryptor)
    {
        var msg = Envelope.Wrap(_fuzzer.Make(Envelope.RecordOf(id)!));
        var frame = new byte[msg.MaxFrameLength];
        return frame[..msg.Pack(frame, cryptor)];
    }

    private void AttackServer(TestHost server)
    {
        HeadlessPlayer[] players = [server.LogIn("ada"), server.LogIn("ben")];
        foreach (var player in players)
            player.Play(Msg.PVPMODE.Normal);
        server.Run(() => players.All(player => player.IsUpToDate));
        var battle = server.Server.Battles[0];
        var stalls = players.Sum(player => player.Stalls);
        using var attacker = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        attacker.Connect(IPAddress.Loopback, players[0].StreamAddress.Port);
        var head = new Msg.ClientUdpHead { PvpId = battle.Id }.ToByteArray();

        Attack("fuzz.server", () =>
        {
            server.Run(Step);
            for (var i = 0; i < DgramsPerBatch; i++)
                attacker.Send([(byte)head.Length, .. head, .. CreateDamagedMessage()]);
            _dgrams += DgramsPerBatch;
            SendToNewConnection(server.Server.Port);
        });
        StepMetrics.Print("fuzz.server.stalls", players.Sum(player => player.Stalls) - stalls);
        server.Run(() => players.All(player => player.BattlesPlayed == 1), seconds: 1200);
        StepMetrics.Print("fuzz.server.diverged", battle.Divergences);
    }

    // Connects and sends a single damaged message.
    private void SendToNewConnection(int port)
    {
        using var connection = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        connection.Connect(IPAddress.Loopback, port);
        connection.Send(CreateDamagedMessage());
        _frames++;
    }

    private void AttackClient()
    {
        using var listener = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        using var dgrams = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        foreach (var socket in (Socket[])[listener, dgrams])
            socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        listener.Listen();
        var (session, stream) = (new TcpNetwork(), new UdpNetwork());
        stream.Login(AddressOf(dgrams), 1, 1, new byte[CsMsgCryptor.BlockSize], "ada");
        EndPoint client = new IPEndPoint(IPAddress.Loopback, 0);
        dgrams.ReceiveFrom(new byte[1024], ref client);

        Socket? server = null;
        Attack("fuzz.client", () =>
        {
            Clock.Advance(Step);
            if (session.State == NetworkState.Disconnected)
                session.Connect(AddressOf(listener), null);
            if (listener.Poll(0, SelectMode.SelectRead))
                server = listener.Accept();
            for (var i = 0; i < FramesPerBatch && server != null; i++)
                server = Send(server);
            for (var i = 0; i < DgramsPerBatch; i++)
                dgrams.SendTo([0, .. CreateDamagedMessage()], client);
            _dgrams += DgramsPerBatch;
            session.Update();
            stream.Update();
        });
        session.Disconnect();
        stream.Disconnect();
        server?.Dispose();
    }

    // Returns null if the client has closed the connection.
    private Socket? Send(Socket server)
    {
        try
        {
            server.Send(CreateDamagedMessage());
            _frames++;
            return server;
        }
        catch (SocketException)
        {
            server.Dispose();
            return null;
        }
    }

    private void Attack(string name, Action sendBatch)
    {
        for (var i = 0; i < WarmUp; i++)
            sendBatch();
        (_frames, _dgrams) = (0, 0);
        var before = GC.GetTotalMemory(forceFullCollection: true);
        while (_frames + _dgrams < Messages / 2)
            sendBatch();
        StepMetrics.Print($"{name}.datagrams", _dgrams);
        StepMetrics.Print($"{name}.frames", _frames);
        StepMetrics.Print($"{name}.growth_mb", (GC.GetTotalMemory(forceFullCollection: true) - before) / 1e6);
    }

    private static UrlPort AddressOf(Socket socket) => new("127.0.0.1", ((IPEndPoint)socket.LocalEndPoint!).Port);
}
