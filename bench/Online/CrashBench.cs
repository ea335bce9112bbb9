using System.Diagnostics;
using Skirmish.Backend;
using Skirmish.Players;
using Skirmish.Transport;

namespace Skirmish.Bench;

/// <summary>
/// Checks that the server loses no data if its process is killed at a random moment, while a player logs in, plays and buys things.
/// Everything that the server has confirmed must still be true after its restart.
/// </summary>
public sealed class CrashBench : IDisposable
{
    private const int Crashes = 200;

    // The speed relative to real time, so that matchmaking does not take long.
    private const double TimeScale = 30;

    // The maximum lifetime of a server process, in seconds of real time.
    private const double MaxLifetime = 1.2;

    // The price of a ticket, and enough coins to buy tickets all the time.
    private const int TicketPrice = 200;
    private const int MaxCoins = 1_000_000;

    // Seconds until a connection attempt is repeated. If no process listens on the port, the system may connect a socket to itself.
    private const double ConnectTimeout = 3;

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("server");
    private readonly Random _random = new(11);
    private readonly HeadlessPlayer _player = new("ada");

    // True while a purchase is waiting for its reply.
    private bool _isBuying;
    private int _battles, _purchases, _lost;

    /// <summary>Runs a server in this folder until the process is killed.</summary>
    public static void RunServer(string folder)
    {
        using var server = GameServer.Open(new(folder)) ?? throw new InvalidOperationException("Another server is using this folder.");
        while (true)
        {
            AdvanceTime();
            server.Update();

            // End battles early, to play many.
            foreach (var battle in server.Battles.Where(battle => battle.Sequences.Count > 0))
                battle.EndNow();
        }
    }

    public static void Run()
    {
        using var bench = new CrashBench();
        bench.RunUntilKilled();
        bench.GiveCoins();
        for (var i = 1; i < Crashes; i++)
            bench.RunUntilKilled();
        StepMetrics.Print("crash.crashes", Crashes);
        StepMetrics.Print("crash.battles", bench._battles);
        StepMetrics.Print("crash.purchases", bench._purchases);
        StepMetrics.Print("crash.lost", bench._lost);
    }

    public void Dispose() => _folder.Delete(recursive: true);

    private static void AdvanceTime()
    {
        Thread.Sleep(1);
        Clock.Advance(TimeScale / 1000);
    }

    private void RunUntilKilled()
    {
        var confirmed = _player.Account;
        using var server = Process.Start(Environment.ProcessPath!, ["server", _folder.FullName]);
        LogIn();
        if (confirmed != null && !IsPreserved(confirmed, _player.Account!))
            _lost++;

        var lifetime = Stopwatch.StartNew();
        var killAfterSeconds = _random.NextDouble() * MaxLifetime;
        _player.Play(Msg.PVPMODE.Normal);
        while (lifetime.Elapsed.TotalSeconds < killAfterSeconds)
        {
            AdvanceTime();
            _player.Update((float)(TimeScale / 1000));
            if (!_isBuying)
                BuyTicket();
        }
        server.Kill();
        server.WaitForExit();
        _battles = (int)_player.Account!.Stat.CompetitionCnt;
        _player.Leave();
        _isBuying = false;
    }

    // Retries until the new server process accepts the login.
    private void LogIn()
    {
        var (wait, attempt) = (Stopwatch.StartNew(), Stopwatch.StartNew());
        while (_player.Lobby.State != NetworkState.Logined)
        {
            if (wait.Elapsed.TotalSeconds > 30)
                throw new TimeoutException("The server has not accepted the login.");
            var isStuck = attempt.Elapsed.TotalSeconds > ConnectTimeout;
            if ((!_player.IsConnecting || isStuck) && GameServer.Find(_folder) is { } server)
            {
                attempt.Restart();
                _player.Leave();
                _player.LogIn(server);
            }
            AdvanceTime();
            _player.Update((float)(TimeScale / 1000));
        }
    }

    private void GiveCoins()
    {
        using var store = new Store(Path.Combine(_folder.FullName, "home.db"));
        foreach (var login in new[] { store.Get<Account>(_player.Name).Login, _player.Account! })
            Purse.Give(login, new Msg.Award { Type = Msg.ITEMTYPE.Money, Para = { MaxCoins } });
        store.Commit();
    }

    private void BuyTicket()
    {
        _isBuying = true;
        _player.Request(new Msg.CSReqBuyTicket { Type = Msg.ITEMTYPE.Money }, reply =>
        {
            _isBuying = false;
            if (reply?.Rsp.BuyTicket is not { } purchase || reply.Rsp.ErrCode != 0)
                return;
            _purchases++;
            Purse.Pay(_player.Account!, purchase.Consumes);
            Purse.Give(_player.Account!, purchase.Awards);
        });
    }

    // The server may have stored another battle or purchase whose reply was lost in the crash. A purchase does not change the total value
    // of coins and tickets, and a battle can only increase it.
    private static bool IsPreserved(Msg.CSRspLogin confirmed, Msg.CSRspLogin stored) =>
        stored.Stat.CompetitionCnt >= confirmed.Stat.CompetitionCnt && stored.Ticket.TicketCnt >= confirmed.Ticket.TicketCnt
        && (stored.Stat.CompetitionCnt > confirmed.Stat.CompetitionCnt
            ? ValueOf(stored) >= ValueOf(confirmed) : ValueOf(stored) == ValueOf(confirmed));

    private static long ValueOf(Msg.CSRspLogin login) => login.Base.Money + login.Ticket.TicketCnt * TicketPrice;
}
