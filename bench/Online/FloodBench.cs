using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;
using Skirmish.Backend;
using Skirmish.Players;
using Skirmish.Transport;

namespace Skirmish.Bench;

/// <summary>
/// Denial-of-service attacks by invited players, on a server whose owner is in a battle. Each attack runs for some seconds, and fails the
/// benchmark if it makes the owner's game freeze. Only uses the local machine.
/// </summary>
public sealed class FloodBench : IDisposable
{
    // The duration of each attack, in game time.
    private const double Seconds = 10;

    private const double MaxFrameMs = 50;
    private const double Step = 1 / 30.0;
    private const int Attackers = 4;
    private const int MaxListLength = 300;

    // The number of pending requests, which is more than the server allows.
    private const int MaxPending = 100 * Attackers;

    private readonly TestHost _server = new(open: true);
    private readonly FaultyNetwork _network = new(seed: 1);
    private readonly HeadlessPlayer _owner = new("owner");
    private readonly HeadlessPlayer _friend;
    private readonly HeadlessPlayer[] _attackers = [.. Enumerable.Range(0, Attackers).Select(i => new HeadlessPlayer($"attacker{i}"))];
    private readonly List<Socket> _connections = [];
    private readonly ServerAddress _localAddress, _remoteAddress;
    private int _newPlayers, _pending;

    // The CPU time of the last frame, and the thread's total CPU time when that frame began.
    private double _frameMs, _cpuMs;

    private FloodBench()
    {
        _friend = new("friend", _network);
        _localAddress = new(new("127.0.0.1", _server.Server.Port), _server.Server.Key, []);
        _remoteAddress = _localAddress with { Certificate = _server.Server.CertificateDigest };
    }

    public static void Run()
    {
        using var bench = new FloodBench();
        bench.Begin();
        byte[] recorded = [.. bench._network.RecordedBytes];
        var warmUpEnd = Clock.RealTime + Seconds;
        bench.RunUntil(() => Clock.RealTime > warmUpEnd);
        bench.Measure("no attack", () => { });
        bench.Measure("requests for long lists", bench.RequestManyProfiles);
        bench.Measure("replay of a recorded login", () => bench.Replay(recorded));
        bench.Measure("replay of recorded datagrams", bench._network.Repeat);
        bench.Measure("many new accounts and connections", bench.ConnectNewPlayer);
        bench.MeasureLogin();
    }

    public void Dispose()
    {
        foreach (var player in _attackers.Append(_owner).Append(_friend))
            player.Leave();
        _connections.ForEach(socket => socket.Dispose());
        _server.Dispose();
        _network.Dispose();
    }

    private void Begin()
    {
        _owner.LogIn(_localAddress);
        _friend.LogIn(_remoteAddress with { Endpoint = _network.Forward(_remoteAddress.Endpoint, _remoteAddress.Endpoint).Tcp });
        foreach (var attacker in _attackers)
        {
            attacker.LogIn(_remoteAddress);
            attacker.Lobby.Received += reply => _pending -= reply.Head.MsgId == Msg.CSMsgID.RspPlayersBaseInfo ? 1 : 0;
        }
        RunUntil(() => _attackers.Append(_owner).Append(_friend).All(player => player.Account != null));
        _owner.Play(Msg.PVPMODE.Normal);
        _friend.Play(Msg.PVPMODE.Normal);
        RunUntil(() => _owner.IsUpToDate && _friend.IsUpToDate);
    }

    // Each player must use the server's address as seen from their own machine.
    private void RunUntil(Func<bool> condition) => _server.Run(() =>
    {
        _frameMs = CpuMs() - _cpuMs;
        _localAddress.UseForConnections();
        _owner.Update((float)Step);
        _remoteAddress.UseForConnections();
        foreach (var player in _attackers.Append(_friend))
            player.Update((float)Step);
        var isFinished = condition();
        _cpuMs = CpuMs();
        return isFinished;
    });

    // The CPU time of this thread in milliseconds, which does not depend on other processes.
    private static double CpuMs() => OperatingSystem.IsLinux()
        ? double.Parse(File.ReadAllText("/proc/thread-self/schedstat").Split(' ')[0], CultureInfo.InvariantCulture) / 1e6
        : Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    private void Measure(string attack, Action sendBatch)
    {
        var (end, stalls, slowFrames, longestFrameMs) = (Clock.RealTime + Seconds, _owner.Stalls + _friend.Stalls, 0, 0.0);
        RunUntil(() =>
        {
            longestFrameMs = Math.Max(longestFrameMs, _frameMs);
            slowFrames += _frameMs > MaxFrameMs ? 1 : 0;
            sendBatch();
            return Clock.RealTime > end;
        });
        stalls = _owner.Stalls + _friend.Stalls - stalls;
        Console.WriteLine($"flood: {attack}: {slowFrames} slow frames, longest frame {longestFrameMs:0} ms, {stalls} stalls in the battle");
        if (slowFrames > 0)
            throw new InvalidOperationException("An invited player can make the owner's game freeze.");
    }

    private void RequestManyProfiles()
    {
        var ids = _server.Server.Store.ReadAll<Account>().Select(account => account.Id)
            .Concat(Neighbours.Instance.People.Select(neighbour => neighbour.Id)).ToList();
        var request = new Msg.CSReqPlayersBaseInfo { Ids = { Enumerable.Range(0, MaxListLength).Select(i => ids[i % ids.Count]) } };
        for (; _pending < MaxPending; _pending++)
            _attackers[_pending % Attackers].Request(request);
    }

    private void Replay(byte[] recorded)
    {
        using var attacker = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        attacker.Connect(IPAddress.Loopback, _server.Server.Port);
        attacker.Send(recorded);
    }

    // Each connection has its own address and its own account.
    private void ConnectNewPlayer()
    {
        var number = ++_newPlayers;
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        socket.Bind(new IPEndPoint(new IPAddress([127, 1, (byte)(number >> 8), (byte)number]), 0));
        socket.Connect(IPAddress.Loopback, _server.Server.Port);
        _connections.Add(socket);

        var cryptor = new CsMsgCryptor { CryptKey = _server.Server.Key };
        var login = Envelope.Wrap(new Msg.CSReqLogin { ChannelUserId = $"player{number}", AuthSDKCode = { ["token"] = new('x', 32) } });
        var frame = new byte[login.MaxFrameLength];
        var length = login.Pack(frame, cryptor);
        _ = Task.Run(async () =>
        {
            try
            {
                var stream = new SslStream(new NetworkStream(socket), leaveInnerStreamOpen: false, (_, _, _, _) => true);
                await stream.AuthenticateAsClientAsync("server");
                await stream.WriteAsync(frame.AsMemory(0, length));
                await stream.CopyToAsync(Stream.Null);
            }
            catch (Exception e) when (e is IOException or SocketException or ObjectDisposedException or AuthenticationException)
            {
                // The server has rejected the connection.
            }
        });
    }

    private void MeasureLogin()
    {
        var stopwatch = Stopwatch.StartNew();
        _localAddress.UseForConnections();
        _owner.LogIn(_localAddress);
        RunUntil(() => _owner.Account != null);
        Console.WriteLine($"flood: the owner's login takes {stopwatch.ElapsedMilliseconds} ms"
            + $" with {_server.Server.Players.Count()} players online and {_newPlayers} attempted connections");
    }
}
