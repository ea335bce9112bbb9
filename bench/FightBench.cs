using System.Diagnostics;
using Skirmish.Battle;

namespace Skirmish.Bench;

/// <summary>
/// Twenty battles of three computer players against three: their speed, and statistics that show whether the fights are interesting. Each
/// is played twice, to compare the hashes; the second run is measured. Then battles of five against five, for their speed only.
/// </summary>
public static class FightBench
{
    private const uint MapId = 1001;
    private const int Battles = 20;

    public static void Run()
    {
        var (first, all, ten) = (PlayAll(players: 6), PlayAll(players: 6), PlayAll(players: 10));
        for (var i = 0; i < Battles; i++)
        {
            if (first[i].Hash != all[i].Hash)
                throw new InvalidOperationException($"Battle {i + 1} ended in two ways: {first[i].Hash:x16} and {all[i].Hash:x16}.");
        }

        var duels = all.SelectMany(fight => fight.Duels).Order().ToArray();
        PrintCost("fight", all);
        PrintCost("fight.ten", ten);
        StepFigures.Print("fight.kills_per_battle", all.Average(fight => fight.Kills));
        StepFigures.Print("fight.median_duel_s", duels.Length == 0 ? 0 : duels[duels.Length / 2]);
        StepFigures.Print("fight.ended_by_rules", all.Count(fight => fight.EndedByRules));
        StepFigures.Print("fight.won_by_camp_1", all.Count(fight => fight.Winner == 1));
        foreach (var role in all.SelectMany(fight => fight.Roles).GroupBy(role => role.Id).OrderBy(role => role.Key))
            Console.WriteLine(
                $"fight.role.{role.Key}: {role.Average(r => r.Kills):0.0} kills, {role.Average(r => r.Deaths):0.0} deaths, {role.Average(r => r.Skills):0.0} skills");
        for (var i = 0; i < Battles; i++)
            Console.WriteLine($"fight.hash.{i + 1}: {all[i].Hash:x16}");
    }

    private static Fight[] PlayAll(int players) =>
        [.. Enumerable.Range(1, Battles).Select(seed => Fight.Play((uint)seed, MapId, players))];

    private static void PrintCost(string name, Fight[] fights)
    {
        StepFigures.Print($"{name}.frames_per_second", fights.Sum(fight => fight.Frames) / fights.Sum(fight => fight.Seconds));
        StepFigures.Print($"{name}.bytes_per_frame", fights.Average(fight => fight.BytesPerFrame));
    }
}
