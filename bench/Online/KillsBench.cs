using System.Diagnostics;
using Skirmish.Home;
using Skirmish.Players;
using Skirmish.Transport;

namespace Skirmish.Bench;

/// <summary>
/// A house whose program is killed at any moment while somebody signs in, is matched, fights, is paid and buys. Whatever he was
/// told has to be so when he comes back.
/// </summary>
public sealed class KillsBench : IDisposable
{
    private const int Kills = 200;

    // How much faster than real time goes here. Nobody waits long for a match.
    private const double Pace = 30;

    // Seconds of real time between two kills.
    private const double LongestLife = 1.2;

    // What a ticket costs, and enough coins to buy one after the other.
    private const int Price = 200;
    private const int Riches = 1_000_000;

    // Seconds for one attempt: where nobody listens any more, a connection may now and then meet itself.
    private const double Patience = 3;

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("house");
    private readonly Random _luck = new(11);
    private readonly LightPlayer _player = new("ada");

    // The house has not answered yet.
    private bool _isBuying;
    private int _battles, _purchases, _lost;

    /// <summary>The program that is killed: a house in this folder, until then.</summary>
    public static void KeepHouse(string folder)
    {
        using var home = HomeServer.Open(new(folder)) ?? throw new InvalidOperationException("Somebody else keeps it.");
        while (true)
        {
            PassTime();
            home.Update();

            // Many short ones.
            foreach (var battle in home.Battles.Where(battle => battle.Sequences.Count > 0))
                battle.EndNow();
        }
    }

    public static void Run()
    {
        using var bench = new KillsBench();
        bench.Live();
        bench.Enrich();
        for (var i = 1; i < Kills; i++)
            bench.Live();
        StepFigures.Print("kills.kills", Kills);
        StepFigures.Print("kills.battles", bench._battles);
        StepFigures.Print("kills.purchases", bench._purchases);
        StepFigures.Print("kills.lost", bench._lost);
    }

    public void Dispose() => _folder.Delete(recursive: true);

    private static void PassTime()
    {
        Thread.Sleep(1);
        Clock.Advance(Pace / 1000);
    }

    private void Live()
    {
        var told = _player.Account;
        using var house = Process.Start(Environment.ProcessPath!, ["house", _folder.FullName]);
        ComeIn();
        if (told != null && !IsStillSo(told, _player.Account!))
            _lost++;

        var life = Stopwatch.StartNew();
        var end = _luck.NextDouble() * LongestLife;
        _player.Play(Msg.PVPMODE.Normal);
        while (life.Elapsed.TotalSeconds < end)
        {
            PassTime();
            _player.Update((float)(Pace / 1000));
            if (!_isBuying)
                BuyTicket();
        }
        house.Kill();
        house.WaitForExit();
        _battles = (int)_player.Account!.Stat.CompetitionCnt;
        _player.Leave();
        _isBuying = false;
    }

    // The house takes a moment to open.
    private void ComeIn()
    {
        var (wait, attempt) = (Stopwatch.StartNew(), Stopwatch.StartNew());
        while (_player.Lobby.State != NetworkState.Logined)
        {
            if (wait.Elapsed.TotalSeconds > 30)
                throw new TimeoutException("The house does not open.");
            var isStuck = attempt.Elapsed.TotalSeconds > Patience;
            if ((!_player.IsConnecting || isStuck) && HomeServer.Find(_folder) is { } home)
            {
                attempt.Restart();
                _player.Leave();
                _player.SignIn(home);
            }
            PassTime();
            _player.Update((float)(Pace / 1000));
        }
    }

    private void Enrich()
    {
        using var store = new Store(Path.Combine(_folder.FullName, "home.db"));
        foreach (var login in new[] { store.Get<Account>(_player.Name).Login, _player.Account! })
            Purse.Give(login, new Msg.Award { Type = Msg.ITEMTYPE.Money, Para = { Riches } });
        store.Commit();
    }

    private void BuyTicket()
    {
        _isBuying = true;
        _player.Ask(new Msg.CSReqBuyTicket { Type = Msg.ITEMTYPE.Money }, reply =>
        {
            _isBuying = false;
            if (reply?.Rsp.BuyTicket is not { } bought || reply.Rsp.ErrCode != 0)
                return;
            _purchases++;
            Purse.Pay(_player.Account!, bought.Consumes);
            Purse.Give(_player.Account!, bought.Awards);
        });
    }

    // What was done and could not be told any more may have come on top, at its price.
    private static bool IsStillSo(Msg.CSRspLogin told, Msg.CSRspLogin now) =>
        now.Stat.CompetitionCnt >= told.Stat.CompetitionCnt && now.Ticket.TicketCnt >= told.Ticket.TicketCnt
        && (now.Stat.CompetitionCnt > told.Stat.CompetitionCnt ? WorthOf(now) >= WorthOf(told) : WorthOf(now) == WorthOf(told));

    private static long WorthOf(Msg.CSRspLogin login) => login.Base.Money + login.Ticket.TicketCnt * Price;
}
