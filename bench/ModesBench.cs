namespace Skirmish.Bench;

/// <summary>Battles of bots on every map, at the default level and at a high one.</summary>
public static class ModesBench
{
    private const int DefaultBattles = 20;
    private static readonly int[] Levels = [4, 8];

    public static void Run()
    {
        foreach (var map in Tables.MapInfo.Datas)
            Run(map.Id, DefaultBattles);
    }

    /// <summary>Some hundred battles are necessary to see whether a map favours one team.</summary>
    public static void Run(uint mapId, int battles)
    {
        var mode = ResMetaManager<Battle.MapConfig>.Instance.GetRes(mapId)!.Mode;
        foreach (var level in Levels)
        {
            Measure($"modes.{mapId}.{level}", mode, battles,
                seed => Fight.Play(seed, mapId, Client.LocalBattle.PlayersIn(mode), level: level));
        }
    }

    private static void Measure(string name, GameMode mode, int battles, Func<uint, Fight> play)
    {
        var fights = Enumerable.Range(1, battles).Select(seed => play((uint)seed)).ToList();
        // Survival has no teams, and in defence mode no team wins.
        var hasWinner = mode is not (GameMode.Survival or GameMode.Defense);
        var undecided = fights.Count(fight => !fight.EndedByRules || (hasWinner && fight.Winner == 0));
        Console.WriteLine($"{name}.seconds: {fights.Average(fight => fight.Frames) / 25:0}");
        Console.WriteLine($"{name}.undecided: {100.0 * undecided / battles:0}");
        if (hasWinner && undecided < battles)
            Console.WriteLine($"{name}.won_by_camp_1: {100.0 * fights.Count(fight => fight.Winner == 1) / (battles - undecided):0}");

        // Measured in the last battle, when all pools are filled.
        Console.WriteLine($"{name}.bytes_per_frame: {fights[^1].BytesPerFrame:0}");
    }
}
