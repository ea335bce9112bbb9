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

    // Seconds for one attempt: where nobody listens any more, a connection may now and then meet itself.
    private const double Patience = 3;

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("house");
    private readonly Random _luck = new(11);
    private readonly LightPlayer _player = new("ada");

    // Not answered yet, or not to be had.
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
        }
    }

    public static void Run()
    {
        using var bench = new KillsBench();
        for (var i = 0; i < Kills; i++)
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
            if (_player.Battle is { Started: true, Finished: false } battle)
                battle.SendFinishSignal();
            if (!_isBuying)
                BuySomebody();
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

    private void BuySomebody()
    {
        var account = _player.Account!;
        var role = Tables.Roles.Datas.FirstOrDefault(role => account.Role.Roles.All(own => own.Id != role.Id));
        if (role == null)
            return;
        _isBuying = true;
        _player.Ask(Msg.CSMsgID.ReqBuyRole, new() { BuyRole = new() { RoleId = role.Id, Type = Msg.ITEMTYPE.Money } }, reply =>
        {
            _isBuying = reply == null;
            if (reply?.Rsp.BuyRole is not { } bought || reply.Rsp.ErrCode != 0)
                return;
            _purchases++;
            Purse.Pay(account, bought.Consumes);
            Purse.Give(account, new Msg.Award { Type = Msg.ITEMTYPE.Role, Para = { (int)bought.RoleId } });
        });
    }

    // What was done and could not be told any more may have come on top.
    private static bool IsStillSo(Msg.CSRspLogin told, Msg.CSRspLogin now)
    {
        var isAllKnown = now.Role.Roles.Count == told.Role.Roles.Count && now.Stat.CompetitionCnt == told.Stat.CompetitionCnt;
        return told.Role.Roles.All(role => now.Role.Roles.Any(own => own.Id == role.Id))
            && now.Stat.CompetitionCnt >= told.Stat.CompetitionCnt
            && (!isAllKnown || now.Base.Money == told.Base.Money);
    }
}
