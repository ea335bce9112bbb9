namespace Skirmish.Bench;

/// <summary>Three battles of computer players on every map: whether its rules bring it to an end, and how long that takes.</summary>
public static class ModesBench
{
    private const int Battles = 3;

    public static void Run()
    {
        foreach (var map in Tables.MapInfo.Datas)
        {
            var mode = ResMetaManager<Battle.MapConfig>.Instance.GetRes(map.Id)!.Mode;
            var players = Client.LocalBattle.PlayersIn(mode);
            var fights = Enumerable.Range(1, Battles).Select(seed => Fight.Play((uint)seed, map.Id, players)).ToArray();
            Console.WriteLine(
                $"modes.{map.Id} {mode}: {fights.Count(fight => fight.EndedByRules)} of {Battles} ended by the rules, "
                + $"won by {string.Join(", ", fights.Select(fight => fight.Winner))}, "
                + $"{fights.Average(fight => fight.Frames) / 25:0} s, {fights.Average(fight => fight.Kills):0} kills, "
                + $"{fights.Sum(fight => fight.Frames) / fights.Sum(fight => fight.Seconds):0} frames a second");
        }
    }
}
