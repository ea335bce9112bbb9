namespace Skirmish.Bench;

/// <summary>Battles of computer players on every map: of the level that this machine plays at, and of a high one.</summary>
public static class ModesBench
{
    private const int Battles = 20;
    private static readonly int[] Levels = [4, 8];

    public static void Run()
    {
        foreach (var map in Tables.MapInfo.Datas)
        {
            var mode = ResMetaManager<Battle.MapConfig>.Instance.GetRes(map.Id)!.Mode;
            foreach (var level in Levels)
                Measure($"modes.{map.Id}.{level}", mode, seed => Fight.Play(seed, map.Id, Client.LocalBattle.PlayersIn(mode), level: level));
        }
    }

    private static void Measure(string name, GameMode mode, Func<uint, Fight> play)
    {
        var fights = Enumerable.Range(1, Battles).Select(seed => play((uint)seed)).ToList();
        // In these nobody wins, or a side is a single player.
        var hasSides = mode is not (GameMode.Survival or GameMode.Defense);
        var undecided = fights.Count(fight => !fight.EndedByRules || (hasSides && fight.Winner == 0));
        Console.WriteLine($"{name}.seconds: {fights.Average(fight => fight.Frames) / 25:0}");
        Console.WriteLine($"{name}.undecided: {100.0 * undecided / Battles:0}");
        if (hasSides && undecided < Battles)
            Console.WriteLine($"{name}.won_by_camp_1: {100.0 * fights.Count(fight => fight.Winner == 1) / (Battles - undecided):0}");

        // The last one finds all pools filled.
        Console.WriteLine($"{name}.bytes_per_frame: {fights[^1].BytesPerFrame:0}");
    }
}
