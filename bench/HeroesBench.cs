namespace Skirmish.Bench;

/// <summary>
/// Checks the balance of the fighters in two thousand battles of three computer players against three: first each fighter against each
/// other, then mixed teams. No fighter should win much more than half of its battles, and all should use their skills. Each fighter takes
/// part in about 630 battles, so results vary by two to four points: run more battles before changing a fighter.
/// </summary>
public static class HeroesBench
{
    public const uint DefaultMap = 1001;
    private const int TeamSize = 3;
    private const int Players = 2 * TeamSize;

    public static void Run() => Run(battles: 2000, DefaultMap);

    /// <summary>Maps differ: if all players gather at one place, as on map 1002, different fighters are strong than on open ones.</summary>
    public static void Run(int battles, uint mapId)
    {
        var roles = Tables.Roles.Datas.Select(role => role.Id).ToArray();
        var pairs = roles.SelectMany(one => roles.Where(other => other > one).Select(other => (one, other))).ToArray();
        var duels = battles / 2 / pairs.Length * pairs.Length;

        Print(Enumerable.Range(0, battles).Select(i => Play(i, mapId, i < duels ? [.. Teams(pairs[i % pairs.Length])] : Mix(roles, i))));
    }

    private static Fight Play(int seed, uint mapId, uint[] roles) => Fight.Play((uint)seed + 1, mapId, Players, roles);

    /// <summary>Players are assigned to the teams alternately.</summary>
    private static IEnumerable<uint> Teams((uint One, uint Other) pair) =>
        Enumerable.Range(0, Players).Select(i => i % 2 == 0 ? pair.One : pair.Other);

    private static uint[] Mix(uint[] roles, int seed)
    {
        var mixed = roles.ToArray();
        new Random(seed).Shuffle(mixed);
        return [.. Enumerable.Range(0, Players).Select(i => mixed[i % mixed.Length])];
    }

    /// <summary>A draw counts as half a win. A team with several players of the same fighter counts once.</summary>
    private static void Print(IEnumerable<Fight> fights)
    {
        var played = fights.SelectMany(fight => fight.Roles.GroupBy(role => role.Id), (fight, same) => (fight.Winner, Roles: same.ToArray()));
        foreach (var hero in played.GroupBy(battle => battle.Roles[0].Id).OrderBy(hero => hero.Key))
        {
            var all = hero.SelectMany(battle => battle.Roles).ToArray();
            StepFigures.Print($"heroes.{hero.Key}.won", hero.Average(battle => battle.Winner == 0 ? 50 : battle.Roles[0].Camp == battle.Winner ? 100 : 0));
            StepFigures.Print($"heroes.{hero.Key}.kills", all.Average(role => role.Kills));
            StepFigures.Print($"heroes.{hero.Key}.deaths", all.Average(role => role.Deaths));
            StepFigures.Print($"heroes.{hero.Key}.skills", all.Average(role => role.Skills));
        }
    }
}
