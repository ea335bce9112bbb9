/*
 * Plays the battles with seeds 1 to 20 and prints their cost and statistics. The hashes of both
 * runs are compared before anything is printed, so a battle that does not repeat exactly ends the
 * benchmark without figures. The printed hashes allow a comparison with other builds.
 */
using System.Diagnostics;
using Skirmish.Battle;

namespace Skirmish.Bench;

/// <summary>
/// Twenty battles of three bots against three: their speed, and statistics that show whether the fights are interesting. Each
/// is played twice, to compare the hashes; the second run is measured. Then battles of five against five, for their speed only.
/// </summary>
public static class FightBench
{
    private const uint MapId = 1001;
    private const int Battles = 20;

    public static void Run()
    {
        // The tuple is evaluated from left to right, so the first run also warms up the code for
        // the measured ones.
        var (firstRun, fights, largeFights) = (PlayAll(players: 6), PlayAll(players: 6), PlayAll(players: 10));
        for (var i = 0; i < Battles; i++)
        {
            if (firstRun[i].Hash != fights[i].Hash)
            {
                throw new InvalidOperationException(
                    $"Battle {i + 1} ended with different hashes: {firstRun[i].Hash:x16} and {fights[i].Hash:x16}.");
            }
        }

        var duels = fights.SelectMany(fight => fight.Duels).Order().ToArray();
        PrintCost("fight", fights);
        PrintCost("fight.ten_players", largeFights);
        StepMetrics.Print("fight.kills_per_battle", fights.Average(fight => fight.Kills));
        // With an even number of duels this takes the upper of the two middle values: index 2 of
        // 4. Without duels it prints 0.
        StepMetrics.Print("fight.median_duel_s", duels.Length == 0 ? 0 : duels[duels.Length / 2]);
        StepMetrics.Print("fight.ended_by_rules", fights.Count(fight => fight.EndedByRules));
        // Battles without a winner have 0 here and count for neither camp.
        StepMetrics.Print("fight.won_by_camp_1", fights.Count(fight => fight.Winner == 1));
        foreach (var role in fights.SelectMany(fight => fight.Players).GroupBy(player => player.RoleId).OrderBy(role => role.Key))
        {
            // These are averages per player, so two players with the same role in one battle count
            // twice.
            Console.WriteLine($"fight.role.{role.Key}: {role.Average(player => player.Kills):0.0} kills,"
                + $" {role.Average(player => player.Deaths):0.0} deaths, {role.Average(player => player.Skills):0.0} skills");
        }
        for (var i = 0; i < Battles; i++)
            Console.WriteLine($"fight.hash.{i + 1}: {fights[i].Hash:x16}");
    }

    private static Fight[] PlayAll(int players) =>
        [.. Enumerable.Range(1, Battles).Select(seed => Fight.Play((uint)seed, MapId, players))];

    private static void PrintCost(string name, Fight[] fights)
    {
        // Total frames are divided by total time, so slow battles weigh in fully: 1,000 frames in
        // 1 second and 1,000 in 3 seconds give 500, while the mean of both rates would be 667.
        StepMetrics.Print($"{name}.frames_per_second", fights.Sum(fight => fight.Frames) / fights.Sum(fight => fight.Seconds));
        StepMetrics.Print($"{name}.bytes_per_frame", fights.Average(fight => fight.BytesPerFrame));
    }
}
