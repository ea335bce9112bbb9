namespace Skirmish.Bench;

/// <summary>
/// Checks the balance of the fighters in two thousand battles of three bots against three: first each fighter against each
/// other, then mixed teams. No fighter should win much more than half of its battles, and all should use their skills. Each fighter takes
/// part in about 630 battles, so results vary by two to four percentage points: run more battles before changing a fighter.
/// </summary>
public static class BalanceBench
{
    public const uint DefaultMap = 1001;
    private const int TeamSize = 3;
    private const int Players = 2 * TeamSize;

    public static void Run() => Run(battles: 2000, DefaultMap);

    /// <summary>The results depend on the map: on map 1002 all players gather in one place, which favours other fighters.</summary>
    public static void Run(int battles, uint mapId)
    {
        var roles = Tables.Roles.Datas.Select(role => role.Id).ToArray();
        var pairs = roles.SelectMany(first => roles.Where(second => second > first).Select(second => (first, second))).ToArray();
        var duels = battles / 2 / pairs.Length * pairs.Length;

        Print(Enumerable.Range(0, battles)
            .Select(i => Play(i, mapId, i < duels ? [.. Teams(pairs[i % pairs.Length])] : MixedTeams(roles, i))));
    }

    private static Fight Play(int seed, uint mapId, uint[] roles) => Fight.Play((uint)seed + 1, mapId, Players, roles);

    /// <summary>Players are assigned to the teams alternately.</summary>
    private static IEnumerable<uint> Teams((uint First, uint Second) pair) =>
        Enumerable.Range(0, Players).Select(i => i % 2 == 0 ? pair.First : pair.Second);

    private static uint[] MixedTeams(uint[] roles, int seed)
    {
        var mixed = roles.ToArray();
        new Random(seed).Shuffle(mixed);
        return [.. Enumerable.Range(0, Players).Select(i => mixed[i % mixed.Length])];
    }

    /// <summary>A draw counts as half a win. A team with several players of the same fighter counts once.</summary>
    private static void Print(IEnumerable<Fight> fights)
    {
        var results = fights.SelectMany(
            fight => fight.Players.GroupBy(player => player.RoleId), (fight, players) => (fight.Winner, Players: players.ToArray()));
        foreach (var role in results.GroupBy(result => result.Players[0].RoleId).OrderBy(role => role.Key))
        {
            var players = role.SelectMany(result => result.Players).ToArray();
            StepMetrics.Print($"balance.{role.Key}.won",
                role.Average(result => result.Winner == 0 ? 50 : result.Players[0].Camp == result.Winner ? 100 : 0));
            StepMetrics.Print($"balance.{role.Key}.kills", players.Average(player => player.Kills));
            StepMetrics.Print($"balance.{role.Key}.deaths", players.Average(player => player.Deaths));
            StepMetrics.Print($"balance.{role.Key}.skills", players.Average(player => player.Skills));
        }
    }
}
