using System.Diagnostics;
using Skirmish.Home;
using Skirmish.Players;

namespace Skirmish.Bench;

/// <summary>
/// Battles of people over real sockets, on every map. One has a good line, one a bad one that is cut now and then, one's program
/// ends and comes back. Each battle has to end in one state for all, and once more when it is played from its record.
/// </summary>
public sealed class OnlineBench
{
    private const int Battles = 200;

    // Seconds.
    private const double LongestBattle = 1500;
    private const double BetweenCuts = 40;

    private readonly House _house = new();
    private readonly Line[] _lines =
    [
        new(1),
        new(2) { Loss = 0.05, Doubles = 0.05, Delay = 0.1, Jitter = 0.04 },
        new(3) { Delay = 0.01 },
    ];

    private int _divergences;
    private double _seconds;

    // The longest way back into a battle, and how old that was.
    private (double Took, double At) _rejoin;

    private OnlineBench()
    {
        foreach (var (i, line) in _lines.Index())
            _house.Enter($"player{i}", line);
    }

    private LightPlayer Crasher => _house.Players[^1];

    public static void Run()
    {
        var bench = new OnlineBench();
        using (bench._house)
            bench.Measure();
    }

    private void Measure()
    {
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < Battles; i++)
        {
            _house.Home.Matching.ForcedMap = Tables.MapInfo.Datas[i % Tables.MapInfo.Datas.Count].Id;
            var start = Clock.RealTime;
            _divergences += Play() ? 0 : 1;
            _seconds += Clock.RealTime - start;
        }

        var players = _house.Players;
        StepFigures.Print("online.battles", Battles);
        StepFigures.Print("online.diverged", _divergences);
        StepFigures.Print("online.results_lost", players.Sum(player => Battles - CountOf(player)));
        StepFigures.Print("online.stalls_per_minute", players[1].Stalls / (players[1].Linked / 60));
        StepFigures.Print("online.rejoin_s", _rejoin.Took);
        StepFigures.Print("online.rejoin_at_s", _rejoin.At);
        StepFigures.Print("online.server_us_per_battle_s", _house.ServerTime.TotalMicroseconds / _seconds);
        StepFigures.Print("online.frames_per_second", players.Sum(player => player.Frames) / watch.Elapsed.TotalSeconds);
        StepFigures.Print("online.times_real_time", _seconds / watch.Elapsed.TotalSeconds);
    }

    // As his account has it.
    private int CountOf(LightPlayer player) => (int)_house.Home.Store.Get<Account>(player.Name).Login.Stat.CompetitionCnt;

    /// <summary>False when somebody saw another battle than the rest.</summary>
    private bool Play()
    {
        foreach (var player in _house.Players)
            player.Play(Msg.PVPMODE.Normal);
        _house.Run(() => _house.Home.Battles.Count > 0);
        var battle = _house.Home.Battles[0];
        var nextCut = Clock.RealTime + BetweenCuts;
        Stopwatch? away = null;
        _house.Run(() =>
        {
            if (away != null && (Crasher.IsUpToDate || battle.IsOver))
            {
                NoteRejoin(away.Elapsed.TotalSeconds, battle);
                away = null;
            }
            if (Clock.RealTime > nextCut)
            {
                nextCut += BetweenCuts;
                _lines[1].Cut();
                Crasher.Leave();
                Crasher.SignIn(_house.Home);
                away = Stopwatch.StartNew();
            }
            return battle.IsOver && _house.Players.All(player => player.Battle == null);
        }, LongestBattle);
        return IsSameForAll(battle);
    }

    private void NoteRejoin(double took, BattleRelay battle)
    {
        if (took > _rejoin.Took)
            _rejoin = (took, battle.Sequences.Count * BattleRelay.MsPerSequence / 1000.0);
    }

    // Somebody may have come back too late to see the end.
    private bool IsSameForAll(BattleRelay battle)
    {
        List<ulong> states = [];
        var record = _house.Home.Records.FolderOf(battle);
        RecordedBattle.Play(record, states);
        if (battle.Divergences == 0 && _house.Players.All(player => states.Take(player.Hashes.Count).SequenceEqual(player.Hashes)))
            return true;

        var kept = Path.Combine(Path.GetTempPath(), $"battle-{battle.Id}");
        Directory.Move(record, kept);
        Console.WriteLine($"online.diverged: map {battle.Setup.MapId}, see {kept}");
        return false;
    }
}
