namespace Skirmish.Client;

/// <summary>The order in which players are listed: any, but the same on all clients and for the whole battle.</summary>
public static class PlayerOrder
{
    /// <summary>With computer players it is that of the battle itself.</summary>
    public static IReadOnlyList<BattlePlayer> Of(IReadOnlyList<BattlePlayer> players)
    {
        if (players.Any(static player => player.UserId.StartsWith("AI_", StringComparison.Ordinal)))
            return players;

        var random = new FastRandom();
        random.InitSeed((ulong)players.Sum(static player => (long)Hash(player.UserId != "" ? player.UserId : player.UserName)));
        var order = players.ToArray();
        for (var i = 0; i < order.Length; i++)
        {
            var other = random.NextInt(order.Length);
            (order[i], order[other]) = (order[other], order[i]);
        }
        return order;
    }

    // The framework's own differs from one run to the next.
    private static int Hash(string text) => text.Aggregate(0, static (hash, c) => unchecked(hash * 31 + c));
}
