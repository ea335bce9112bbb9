using System.Diagnostics;
using Skirmish.Players;

namespace Skirmish.Bench;

/// <summary>
/// Battles of people over real sockets, on every map. One has a good line, one a bad one, one's program ends and comes back. Each
/// battle has to end in one state for all, and once more when it is played from its record.
/// </summary>
public static class OnlineBench
{
    private const int Rounds = 4;

    // Seconds.
    private const double LongestBattle = 1200;
    private const double BetweenCuts = 40;

    public static void Run()
    {
        using var house = new House();
        Line[] lines = [new(1), new(2) { Loss = 0.05, Doubles = 0.05, Delay = 0.03, Jitter = 0.04 }, new(3) { Delay = 0.01 }];
        foreach (var (i, line) in lines.Index())
            house.Enter($"player{i}", line);

        var watch = Stopwatch.StartNew();
        var (battles, divergences, seconds) = (0, 0, 0.0);
        for (var round = 0; round < Rounds; round++)
        {
            foreach (var map in Tables.MapInfo.Datas)
            {
                house.Home.Matching.ForcedMap = map.Id;
                var start = Clock.RealTime;
                divergences += Play(house, lines) ? 0 : 1;
                seconds += Clock.RealTime - start;
                battles++;
            }
        }

        StepFigures.Print("online.battles", battles);
        StepFigures.Print("online.divergences", divergences);
        StepFigures.Print("online.frames_per_second", house.Players.Sum(player => player.Frames) / watch.Elapsed.TotalSeconds);
        StepFigures.Print("online.times_real_time", seconds / watch.Elapsed.TotalSeconds);
    }

    /// <summary>False when somebody saw another battle than the rest.</summary>
    private static bool Play(House house, Line[] lines)
    {
        foreach (var player in house.Players)
            player.Play(Msg.PVPMODE.Normal);
        house.Run(() => house.Home.Battles.Count > 0);
        var battle = house.Home.Battles[0];
        var nextCut = Clock.RealTime + BetweenCuts;
        var crasher = house.Players[^1];
        house.Run(() =>
        {
            if (Clock.RealTime > nextCut)
            {
                nextCut += BetweenCuts;
                lines[1].Cut();
                crasher.Leave();
                crasher.SignIn(house.Home);
            }
            return battle.IsOver && house.Players.All(player => player.Battle == null);
        }, LongestBattle);

        // Somebody may have come back too late to see the end.
        List<ulong> states = [];
        var record = house.Home.Records.FolderOf(battle);
        RecordedBattle.Play(record, states);
        var same = battle.Divergences == 0
            && house.Players.All(player => states.Take(player.Hashes.Count).SequenceEqual(player.Hashes));
        if (same)
            return true;

        var kept = Path.Combine(Path.GetTempPath(), $"battle-{battle.Id}");
        Directory.Move(record, kept);
        Console.WriteLine($"online.diverged: map {battle.Setup.MapId}, see {kept}");
        return false;
    }
}
