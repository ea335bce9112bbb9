using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using Skirmish.Home;
using Skirmish.Players;
using Skirmish.Transport;

namespace Skirmish.Bench;

/// <summary>
/// What somebody can do who was invited, to a house whose owner fights a battle with a friend. Each attack lasts some time, and then
/// it says in words whether his game went on, as it has to. It never leaves this machine.
/// </summary>
public sealed class SiegeBench : IDisposable
{
    // Of the house's own time, for each attack.
    private const double Seconds = 10;

    private const double LongestFrame = 50;
    private const double Step = 1 / 30.0;
    private const int Gang = 4;
    private const int LongestList = 300;

    // Questions that wait for an answer: more than anybody may ask at once.
    private const int MostWaiting = 100 * Gang;

    private readonly House _house = new(open: true);
    private readonly Line _line = new(seed: 1);
    private readonly LightPlayer _owner = new("owner");
    private readonly LightPlayer _friend;
    private readonly LightPlayer[] _gang = [.. Enumerable.Range(0, Gang).Select(i => new LightPlayer($"vandal{i}"))];
    private readonly List<Socket> _crowd = [];
    private readonly HomeAddress _near, _far;
    private int _strangers, _waiting;

    // What the house has worked in its last frame, and all before that.
    private double _frame, _worked;

    private SiegeBench()
    {
        _friend = new("friend", _line);
        _near = new(new("127.0.0.1", _house.Home.Port), _house.Home.Key, []);
        _far = _near with { Certificate = _house.Home.CertificateDigest };
    }

    public static void Run()
    {
        using var bench = new SiegeBench();
        bench.Begin();
        byte[] heard = [.. bench._line.Overheard];
        var settled = Clock.RealTime + Seconds;
        bench.Live(() => Clock.RealTime > settled);
        bench.Suffer("nobody attacks", () => { });
        bench.Suffer("lists without end", bench.AskForEverybody);
        bench.Suffer("a sign-in that was recorded", () => bench.Repeat(heard));
        bench.Suffer("datagrams that were recorded", bench._line.Repeat);
        bench.Suffer("accounts without end, and all places taken", bench.BringStranger);
        bench.ComeBack();
    }

    public void Dispose()
    {
        foreach (var player in _gang.Append(_owner).Append(_friend))
            player.Leave();
        _crowd.ForEach(socket => socket.Dispose());
        _house.Dispose();
        _line.Dispose();
    }

    private void Begin()
    {
        _owner.SignIn(_near);
        _friend.SignIn(_far with { Server = _line.Through(_far.Server, _far.Server).Tcp });
        foreach (var vandal in _gang)
        {
            vandal.SignIn(_far);
            vandal.Lobby.Received += reply => _waiting -= reply.Head.MsgId == Msg.CSMsgID.RspPlayersBaseInfo ? 1 : 0;
        }
        Live(() => _gang.Append(_owner).Append(_friend).All(player => player.Account != null));
        _owner.Play(Msg.PVPMODE.Normal);
        _friend.Play(Msg.PVPMODE.Normal);
        Live(() => _owner.IsUpToDate && _friend.IsUpToDate);
    }

    // Each finds the house as from his own machine.
    private void Live(Func<bool> isSo) => _house.Run(() =>
    {
        _frame = Worked() - _worked;
        _near.Choose();
        _owner.Update((float)Step);
        _far.Choose();
        foreach (var player in _gang.Append(_friend))
            player.Update((float)Step);
        var isEnd = isSo();
        _worked = Worked();
        return isEnd;
    });

    // Milliseconds of this thread. A busy machine lets it wait for others too, which is not the house's fault.
    private static double Worked() => OperatingSystem.IsLinux()
        ? double.Parse(File.ReadAllText("/proc/thread-self/schedstat").Split(' ')[0], CultureInfo.InvariantCulture) / 1e6
        : Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    private void Suffer(string attack, Action wave)
    {
        var (end, stalls, slow, longest) = (Clock.RealTime + Seconds, _owner.Stalls + _friend.Stalls, 0, 0.0);
        Live(() =>
        {
            longest = Math.Max(longest, _frame);
            slow += _frame > LongestFrame ? 1 : 0;
            wave();
            return Clock.RealTime > end;
        });
        var verdict = slow == 0 ? "the owner's game went on" : $"the owner's game stood still {slow} times";
        Console.WriteLine($"vandals.siege: {attack}: {verdict}; longest frame {longest:0} ms, {_owner.Stalls + _friend.Stalls - stalls} stalls in the battle");
        if (slow > 0)
            throw new InvalidOperationException("Whoever was invited can make the owner's game stand still.");
    }

    private void AskForEverybody()
    {
        var ids = _house.Home.Store.Look<Account>().Select(account => account.Id).Concat(Neighbours.Instance.People.Select(one => one.Id)).ToList();
        var request = new Msg.CSReqPlayersBaseInfo { Ids = { Enumerable.Range(0, LongestList).Select(i => ids[i % ids.Count]) } };
        for (; _waiting < MostWaiting; _waiting++)
            _gang[_waiting % Gang].Ask(request);
    }

    private void Repeat(byte[] heard)
    {
        using var thief = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        thief.Connect(IPAddress.Loopback, _house.Home.Port);
        thief.Send(heard);
    }

    // Each has an address of his own, and a new name.
    private void BringStranger()
    {
        var number = ++_strangers;
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        socket.Bind(new IPEndPoint(new IPAddress([127, 1, (byte)(number >> 8), (byte)number]), 0));
        socket.Connect(IPAddress.Loopback, _house.Home.Port);
        _crowd.Add(socket);

        var cryptor = new CsMsgCryptor { CryptKey = _house.Home.Key };
        var signIn = Envelope.Put(new Msg.CSReqLogin { ChannelUserId = $"stranger{number}", AuthSDKCode = { ["token"] = new('x', 32) } });
        var frame = new byte[signIn.MaxFrameLength];
        var length = signIn.Pack(frame, cryptor);
        _ = Task.Run(async () =>
        {
            try
            {
                var stream = new SslStream(new NetworkStream(socket), leaveInnerStreamOpen: false, (_, _, _, _) => true);
                await stream.AuthenticateAsClientAsync("house");
                await stream.WriteAsync(frame.AsMemory(0, length));
                await stream.CopyToAsync(Stream.Null);
            }
            catch (Exception e) when (e is IOException or SocketException or ObjectDisposedException or System.Security.Authentication.AuthenticationException)
            {
                // Sent away.
            }
        });
    }

    private void ComeBack()
    {
        var wait = Stopwatch.StartNew();
        _near.Choose();
        _owner.SignIn(_near);
        Live(() => _owner.Account != null);
        Console.WriteLine($"vandals.siege: with {_house.Home.Players.Count()} players in the house and {_strangers} strangers before it,"
            + $" its owner comes in after {wait.ElapsedMilliseconds} ms");
    }
}
