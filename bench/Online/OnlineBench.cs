using System.Diagnostics;
using Skirmish.Players;

namespace Skirmish.Bench;

/// <summary>
/// Battles of people over real sockets, on every map: one has a good line, the others have bad ones, and nobody's program is safe.
/// Each battle has to end in one state for all, and once more when it is played from its record.
/// </summary>
public static class OnlineBench
{
    private const int Battles = 200;

    public static void Run() => Run(Battles);

    public static void Run(int battles)
    {
        using var evening = new Evening(
            seed: 1,
            new Line(1) { Delay = 0.01 },
            new Line(2) { Loss = 0.05, Doubles = 0.05, Delay = 0.1, Jitter = 0.04 },
            new Line(3) { Loss = 0.05, Doubles = 0.05, Delay = 0.05, Jitter = 0.02 })
        {
            Maps = [.. Tables.MapInfo.Datas.Select(map => map.Id)],
        };
        var (watch, start) = (Stopwatch.StartNew(), Clock.RealTime);
        evening.Play(battles);

        var (seconds, players) = (Clock.RealTime - start, evening.House.Players);
        StepFigures.Print("online.battles", evening.Battles);
        StepFigures.Print("online.cuts", evening.Cuts);
        StepFigures.Print("online.kills", evening.Kills);
        StepFigures.Print("online.diverged", evening.Diverged);
        StepFigures.Print("online.stuck", evening.Stuck);
        StepFigures.Print("online.results_lost", evening.ResultsLost);
        StepFigures.Print("online.stalls_per_minute", players[1].Stalls / (players[1].Linked / 60));
        StepFigures.Print("online.rejoin_s", evening.Rejoin.Took);
        StepFigures.Print("online.rejoin_at_s", evening.Rejoin.At);
        StepFigures.Print("online.server_us_per_battle_s", evening.House.ServerTime.TotalMicroseconds / seconds);
        StepFigures.Print("online.frames_per_second", players.Sum(player => player.Frames) / watch.Elapsed.TotalSeconds);
        StepFigures.Print("online.times_real_time", seconds / watch.Elapsed.TotalSeconds);
    }
}
