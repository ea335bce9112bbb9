using System.Diagnostics;
using System.Runtime.CompilerServices;
using Google.Protobuf;

namespace Skirmish.Players;

/// <summary>
/// A server and its players in a single process, connected by real sockets. The game time only advances inside <see cref="Run(double)"/>,
/// as fast as the machine allows.
/// </summary>
public sealed class TestHost : IDisposable
{
    private const double Step = 1 / 30.0;

    // Seasons last a calendar month, so this is early in a season. A fixed date makes tests independent of the current day.
    private static readonly DateTimeOffset FirstDay = new(2026, 12, 1, 12, 0, 0, TimeSpan.Zero);

    private readonly List<HeadlessPlayer> _players = [];
    private readonly bool _isOpen;

    private readonly DirectoryInfo _files = Directory.CreateTempSubdirectory("server");

    /// <param name="store">Where to store the accounts. By default in memory.</param>
    /// <param name="open">Accept connections from other machines: all players use encrypted connections.</param>
    public TestHost(Store? store = null, bool open = false)
    {
        Server = new(store ?? new(":memory:"), new byte[CsMsgCryptor.BlockSize], _files, open: open);
        _isOpen = open;
        Server.ClockOffset = FirstDay.ToUnixTimeSeconds() - Server.Now;
    }

    public GameServer Server { get; }

    /// <summary>The real time spent in the updates of the server.</summary>
    public TimeSpan ServerTime { get; private set; }

    public IReadOnlyList<HeadlessPlayer> Players => _players;

    /// <summary>Adds a player and logs in.</summary>
    public HeadlessPlayer LogIn(string name, FaultyNetwork? network = null)
    {
        var player = new HeadlessPlayer(name, network);
        _players.Add(player);
        player.LogIn(Server);
        Run(() => player.Account != null);
        return player;
    }

    /// <summary>Advances the time until the condition is met.</summary>
    /// <exception cref="TimeoutException">The condition is not met within the given time.</exception>
    public void Run(Func<bool> condition, double seconds = 60, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (var end = Clock.RealTime + seconds; !condition();)
        {
            if (Clock.RealTime > end)
                throw new TimeoutException($"{seconds} s have passed: {what}");

            Clock.Advance(Step);
            var start = Stopwatch.GetTimestamp();
            Server.Update();
            ServerTime += Stopwatch.GetElapsedTime(start);
            foreach (var player in _players)
                player.Update((float)Step);

            // Sockets and encryption work on other threads and in real time, so give them some, most while a connection is being opened.
            var isOpening = _players.Count == 0 || _players.Exists(player => player.IsConnecting);
            if (_isOpen)
                Thread.Sleep(isOpening ? 8 : 2);
            else if (isOpening)
                Thread.Sleep(1);
        }
    }

    public void Run(double seconds)
    {
        var end = Clock.RealTime + seconds;
        Run(() => Clock.RealTime >= end, 2 * seconds);
    }

    /// <summary>Sends a request and returns the reply, also if that is an error.</summary>
    public Msg.CSRspBody Request(HeadlessPlayer player, IMessage request)
    {
        Msg.CSRspBody? reply = null;
        player.Request(request, msg => reply = msg?.Rsp ?? new() { ErrCode = Msg.RESULT.Timeout });
        Run(() => reply != null);
        return reply!;
    }

    public void Dispose()
    {
        foreach (var player in _players)
            player.Leave();
        Server.Dispose();
        _files.Delete(recursive: true);
    }
}
