namespace Skirmish.Bench;

/// <summary>
/// Two thousand battles of computer players, three against three: first a team of each hero against one of each other, then
/// mixed teams. Nobody should win much more than half of his battles, and everybody should use his skills. Everybody is in some
/// 630 of them, so chance alone moves a figure by two points, now and then by four: ask for more battles before changing a hero.
/// </summary>
public static class HeroesBench
{
    public const uint UsualMap = 1001;
    private const int TeamSize = 3;
    private const int Players = 2 * TeamSize;

    public static void Run() => Run(battles: 2000, UsualMap);

    /// <summary>Where all crowd around one place, as on map 1002, others are strong than in the open.</summary>
    public static void Run(int battles, uint mapId)
    {
        var roles = Tables.Roles.Datas.Select(role => role.Id).ToArray();
        var pairs = roles.SelectMany(one => roles.Where(other => other > one).Select(other => (one, other))).ToArray();
        var duels = battles / 2 / pairs.Length * pairs.Length;

        Print(Enumerable.Range(0, battles).Select(i => Play(i, mapId, i < duels ? [.. Teams(pairs[i % pairs.Length])] : Mix(roles, i))));
    }

    private static Fight Play(int seed, uint mapId, uint[] roles) => Fight.Play((uint)seed + 1, mapId, Players, roles);

    /// <summary>Players join the sides in turn.</summary>
    private static IEnumerable<uint> Teams((uint One, uint Other) pair) =>
        Enumerable.Range(0, Players).Select(i => i % 2 == 0 ? pair.One : pair.Other);

    private static uint[] Mix(uint[] roles, int seed)
    {
        var mixed = roles.ToArray();
        new Random(seed).Shuffle(mixed);
        return [.. Enumerable.Range(0, Players).Select(i => mixed[i % mixed.Length])];
    }

    /// <summary>A draw is half a victory, and three of a kind win once.</summary>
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
