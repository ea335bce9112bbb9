namespace Skirmish.Bench;

/// <summary>
/// Two thousand battles of computer players, three against three: first a team of each hero against one of each other, then
/// mixed teams. Nobody should win much more than half of his battles, and everybody should use his skills.
/// </summary>
public static class HeroesBench
{
    private const uint MapId = 1001;
    private const int TeamSize = 3;
    private const int Players = 2 * TeamSize;

    public static void Run() => Run(battles: 2000);

    public static void Run(int battles)
    {
        var roles = Tables.Roles.Datas.Select(role => role.Id).ToArray();
        var pairs = roles.SelectMany(one => roles.Where(other => other > one).Select(other => (one, other))).ToArray();
        var duels = battles / 2 / pairs.Length * pairs.Length;

        Print("heroes.duels", Enumerable.Range(0, duels).Select(i => Play(i, [.. Teams(pairs[i % pairs.Length])])));
        Print("heroes", Enumerable.Range(duels, battles - duels).Select(i => Play(i, Mix(roles, i))));
    }

    private static Fight Play(int seed, uint[] roles) => Fight.Play((uint)seed + 1, MapId, Players, roles);

    /// <summary>Players join the sides in turn.</summary>
    private static IEnumerable<uint> Teams((uint One, uint Other) pair) =>
        Enumerable.Range(0, Players).Select(i => i % 2 == 0 ? pair.One : pair.Other);

    private static uint[] Mix(uint[] roles, int seed)
    {
        var mixed = roles.ToArray();
        new Random(seed).Shuffle(mixed);
        return [.. Enumerable.Range(0, Players).Select(i => mixed[i % mixed.Length])];
    }

    /// <summary>A draw is half a victory.</summary>
    private static void Print(string name, IEnumerable<Fight> fights)
    {
        var played = fights.SelectMany(fight => fight.Roles.Select(role => (Role: role, Won: fight.Winner == 0 ? 50 : role.Camp == fight.Winner ? 100 : 0)));
        foreach (var hero in played.GroupBy(player => player.Role.Id).OrderBy(hero => hero.Key))
        {
            StepFigures.Print($"{name}.{hero.Key}.won", hero.Average(player => player.Won));
            StepFigures.Print($"{name}.{hero.Key}.kills", hero.Average(player => player.Role.Kills));
            StepFigures.Print($"{name}.{hero.Key}.deaths", hero.Average(player => player.Role.Deaths));
            StepFigures.Print($"{name}.{hero.Key}.skills", hero.Average(player => player.Role.Skills));
        }
    }
}
