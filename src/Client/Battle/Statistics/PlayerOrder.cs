namespace Skirmish.Client;

/// <summary>Shuffles the players for lists. The order is the same on all clients and during the whole battle.</summary>
public static class PlayerOrder
{
    public static IReadOnlyList<BattlePlayer> Of(IReadOnlyList<BattlePlayer> players) =>
        Of(players, static player => (player.UserId, player.UserName));

    public static IReadOnlyList<BattlePlayerData> Of(IReadOnlyList<BattlePlayerData> players) =>
        Of(players, static player => (player.UserId, player.UserName));

    /// <summary>Returns the original order if there are bots with a <see cref="RobotId"/>.</summary>
    private static IReadOnlyList<T> Of<T>(IReadOnlyList<T> players, Func<T, (string Id, string Name)> identify)
    {
        var ids = players.Select(identify).ToList();
        if (ids.Exists(static player => RobotId.Is(player.Id)))
            return players;

        var random = new FastRandom();
        random.InitSeed((ulong)ids.Sum(static player => (long)Hash(player.Id != "" ? player.Id : player.Name)));
        var order = players.ToArray();
        for (var i = 0; i < order.Length; i++)
        {
            var otherIndex = random.NextInt(order.Length);
            (order[i], order[otherIndex]) = (order[otherIndex], order[i]);
        }
        return order;
    }

    // <c>string.GetHashCode</c> returns different values in each process.
    private static int Hash(string text) => text.Aggregate(0, static (hash, c) => unchecked(hash * 31 + c));
}
