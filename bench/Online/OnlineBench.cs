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
        StepFigures.Print("online.battles", test.Battles);
        StepFigures.Print("online.cuts", test.Cuts);
        StepFigures.Print("online.kills", test.Kills);
        StepFigures.Print("online.diverged", test.Diverged);
        StepFigures.Print("online.stuck", test.Stuck);
        StepFigures.Print("online.results_lost", test.ResultsLost);
        StepFigures.Print("online.stalls_per_minute", players[1].Stalls / (players[1].ConnectedSeconds / 60));
        StepFigures.Print("online.rejoin_s", test.Rejoin.Took);
        StepFigures.Print("online.rejoin_at_s", test.Rejoin.At);
        StepFigures.Print("online.server_us_per_battle_s", test.Host.ServerTime.TotalMicroseconds / seconds);
        StepFigures.Print("online.frames_per_second", players.Sum(player => player.Frames) / watch.Elapsed.TotalSeconds);
        StepFigures.Print("online.times_real_time", seconds / watch.Elapsed.TotalSeconds);
    }
}
