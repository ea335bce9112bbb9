using System.Diagnostics;
using Skirmish.Backend;
using Skirmish.Players;
using Skirmish.Transport;

namespace Skirmish.Bench;

/// <summary>
/// Checks that the server loses no data if its process is killed at a random moment, while a player logs in, plays and buys things.
/// Everything that the server has confirmed must still be true after its restart.
/// </summary>
public sealed class KillsBench : IDisposable
{
    private const int Kills = 200;

    // The speed relative to real time, so that matchmaking does not take long.
    private const double TimeScale = 30;

    // The maximum lifetime of a server process, in seconds of real time.
    private const double MaxLifetime = 1.2;

    // The price of a ticket, and enough coins to buy tickets all the time.
    private const int Price = 200;
    private const int MaxCoins = 1_000_000;

    // Seconds until a connection attempt is repeated. If no process listens on the port, the system may connect a socket to itself.
    private const double AttemptTimeout = 3;

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("house");
    private readonly Random _random = new(11);
    private readonly HeadlessPlayer _player = new("ada");

    // A purchase has not been confirmed yet.
    private bool _isBuying;
    private int _battles, _purchases, _lost;

    /// <summary>Runs a server in this folder until the process is killed.</summary>
    public static void RunServer(string folder)
    {
        using var server = GameServer.Open(new(folder)) ?? throw new InvalidOperationException("Somebody else keeps it.");
        while (true)
        {
            PassTime();
            server.Update();

            // End battles early, to play many.
            foreach (var battle in server.Battles.Where(battle => battle.Sequences.Count > 0))
                battle.EndNow();
        }
    }

    public static void Run()
    {
        using var bench = new KillsBench();
        bench.RunUntilKilled();
        bench.GiveCoins();
        for (var i = 1; i < Kills; i++)
            bench.RunUntilKilled();
        StepFigures.Print("kills.kills", Kills);
        StepFigures.Print("kills.battles", bench._battles);
        StepFigures.Print("kills.purchases", bench._purchases);
        StepFigures.Print("kills.lost", bench._lost);
    }

    public void Dispose() => _folder.Delete(recursive: true);

    private static void PassTime()
    {
        Thread.Sleep(1);
        Clock.Advance(TimeScale / 1000);
    }

    private void RunUntilKilled()
    {
        var known = _player.Account;
        using var server = Process.Start(Environment.ProcessPath!, ["house", _folder.FullName]);
        LogIn();
        if (known != null && !IsPreserved(known, _player.Account!))
            _lost++;

        var life = Stopwatch.StartNew();
        var end = _random.NextDouble() * MaxLifetime;
        _player.Play(Msg.PVPMODE.Normal);
        while (life.Elapsed.TotalSeconds < end)
        {
            PassTime();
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
                throw new TimeoutException("The house does not open.");
            var isStuck = attempt.Elapsed.TotalSeconds > AttemptTimeout;
            if ((!_player.IsConnecting || isStuck) && GameServer.Find(_folder) is { } server)
            {
                attempt.Restart();
                _player.Leave();
                _player.LogIn(server);
            }
            PassTime();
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
            if (reply?.Rsp.BuyTicket is not { } bought || reply.Rsp.ErrCode != 0)
                return;
            _purchases++;
            Purse.Pay(_player.Account!, bought.Consumes);
            Purse.Give(_player.Account!, bought.Awards);
        });
    }

    // A battle or purchase may have been stored although the player did not receive the reply. Then its cost must have been stored, too.
    private static bool IsPreserved(Msg.CSRspLogin known, Msg.CSRspLogin now) =>
        now.Stat.CompetitionCnt >= known.Stat.CompetitionCnt && now.Ticket.TicketCnt >= known.Ticket.TicketCnt
        && (now.Stat.CompetitionCnt > known.Stat.CompetitionCnt ? WorthOf(now) >= WorthOf(known) : WorthOf(now) == WorthOf(known));

    private static long WorthOf(Msg.CSRspLogin login) => login.Base.Money + login.Ticket.TicketCnt * Price;
}
