using System.Diagnostics;
using System.Runtime.CompilerServices;
using Google.Protobuf;

namespace Skirmish.Players;

/// <summary>
/// A home server and those who play there, all in one program. Time passes only while it runs, as fast as the machine can; the
/// sockets are real.
/// </summary>
public sealed class House : IDisposable
{
    private const double Step = 1 / 30.0;

    // Early in a month, which is a season. What happens here never depends on the day outside.
    private static readonly DateTimeOffset FirstDay = new(2026, 12, 1, 12, 0, 0, TimeSpan.Zero);

    private readonly List<LightPlayer> _players = [];
    private readonly bool _isOpen;

    private readonly DirectoryInfo _files = Directory.CreateTempSubdirectory("house");

    /// <param name="store">One that forgets everything at the end, unless there is a better one.</param>
    /// <param name="open">Everybody comes as from another machine.</param>
    public House(Store? store = null, bool open = false)
    {
        Home = new(store ?? new(":memory:"), new byte[CsMsgCryptor.BlockSize], _files, open: open);
        _isOpen = open;
        Home.ClockOffset = FirstDay.ToUnixTimeSeconds() - Home.Now;
    }

    public HomeServer Home { get; }

    /// <summary>What the server itself has taken of this machine's time.</summary>
    public TimeSpan ServerTime { get; private set; }

    public IReadOnlyList<LightPlayer> Players => _players;

    /// <summary>Somebody signs in.</summary>
    public LightPlayer Enter(string name, Line? line = null)
    {
        var player = new LightPlayer(name, line);
        _players.Add(player);
        player.SignIn(Home);
        Run(() => player.Account != null);
        return player;
    }

    /// <summary>Lets time pass until it is so.</summary>
    /// <exception cref="TimeoutException">It takes longer than that.</exception>
    public void Run(Func<bool> isSo, double seconds = 60, [CallerArgumentExpression(nameof(isSo))] string what = "")
    {
        for (var end = Clock.RealTime + seconds; !isSo();)
        {
            if (Clock.RealTime > end)
                throw new TimeoutException($"{seconds} s have passed: {what}");

            Clock.Advance(Step);
            var start = Stopwatch.GetTimestamp();
            Home.Update();
            ServerTime += Stopwatch.GetElapsedTime(start);
            foreach (var player in _players)
                player.Update((float)Step);

            // The system opens connections in its own time, and safe ones need other threads for every word, most for the first.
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

    /// <summary>What the server answers, good or bad.</summary>
    public Msg.CSRspBody Ask(LightPlayer player, IMessage request)
    {
        Msg.CSRspBody? reply = null;
        player.Ask(request, msg => reply = msg?.Rsp ?? new() { ErrCode = Msg.RESULT.Timeout });
        Run(() => reply != null);
        return reply!;
    }

    public void Dispose()
    {
        foreach (var player in _players)
            player.Leave();
        Home.Dispose();
        _files.Delete(recursive: true);
    }
}
