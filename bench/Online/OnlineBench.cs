using System.Diagnostics;
using Skirmish.Players;

namespace Skirmish.Bench;

/// <summary>
/// Battles on every map over real sockets and simulated bad connections, in which clients crash and reconnect. Each battle must end in the
/// same state on all clients, and again when its record is replayed.
/// </summary>
public static class OnlineBench
{
    private const int Battles = 200;

    public static void Run() => Run(Battles);

    public static void Run(int battles)
    {
        using var test = new SoakTest(
            seed: 1,
            new FaultyNetwork(1) { Delay = 0.01 },
            new FaultyNetwork(2) { Loss = 0.05, Duplicates = 0.05, Delay = 0.1, Jitter = 0.04 },
            new FaultyNetwork(3) { Loss = 0.05, Duplicates = 0.05, Delay = 0.05, Jitter = 0.02 })
        {
            Maps = [.. Tables.MapInfo.Datas.Select(map => map.Id)],
        };
        var (watch, start) = (Stopwatch.StartNew(), Clock.RealTime);
        test.Play(battles);

        var (seconds, players) = (Clock.RealTime - start, test.Host.Players);
        StepMetrics.Print("online.battles", test.Battles);
        StepMetrics.Print("online.disconnects", test.Cuts);
        StepMetrics.Print("online.crashes", test.Kills);
        StepMetrics.Print("online.diverged", test.Diverged);
        StepMetrics.Print("online.stuck", test.Stuck);
        StepMetrics.Print("online.results_lost", test.ResultsLost);
        StepMetrics.Print("online.stalls_per_minute", players[1].Stalls / (players[1].ConnectedSeconds / 60));
        StepMetrics.Print("online.rejoin_s", test.Rejoin.Took);
        StepMetrics.Print("online.rejoin_battle_age_s", test.Rejoin.At);
        StepMetrics.Print("online.server_us_per_battle_s", test.Host.ServerTime.TotalMicroseconds / seconds);
        StepMetrics.Print("online.frames_per_second", players.Sum(player => player.Frames) / watch.Elapsed.TotalSeconds);
        StepMetrics.Print("online.times_real_time", seconds / watch.Elapsed.TotalSeconds);
    }
}
