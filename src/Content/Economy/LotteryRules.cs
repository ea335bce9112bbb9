namespace Skirmish.Content;

/// <summary>
/// The prizes of the lottery and their probabilities. Each draw without the first prize increases the luck. With enough luck, the
/// next draw is certain to win the first prize.
/// </summary>
public static class LotteryRules
{
    public const uint FirstPrize = 1;

    /// <summary>Number of fields on the wheel. They are the first rows of the table.</summary>
    public const int WheelFields = 12;

    private static IReadOnlyList<Msg.LotteryAward> Prizes => Tables.CommonCfgInfo.LotteryAwards;

    /// <param name="random">From 0 to just below 1.</param>
    public static Msg.LotteryAward Draw(uint luck, double random) => luck + 1 >= Tables.CommonCfgInfo.MustHitNeedLucky
        ? Prizes.First(prize => prize.Index == FirstPrize)
        : Pick(Prizes, prize => prize.Weight, random);

    /// <summary>The luck for the next draw.</summary>
    public static uint LuckAfter(uint luck, Msg.LotteryAward prize) => prize.Index == FirstPrize ? 0 : luck + 1;

    /// <summary>The average probability of a prize, including the effect of luck.</summary>
    public static double ChanceOf(Msg.LotteryAward prize)
    {
        double totalWeight = Prizes.Sum(other => other.Weight);
        var firstPrizeChance = Prizes.First(other => other.Index == FirstPrize).Weight / totalWeight;
        var chanceWithLuck = firstPrizeChance / (1 - Math.Pow(1 - firstPrizeChance, Tables.CommonCfgInfo.MustHitNeedLucky));
        return prize.Index == FirstPrize ? chanceWithLuck : (1 - chanceWithLuck) * (prize.Weight / totalWeight) / (1 - firstPrizeChance);
    }

    /// <summary>Picks an item at random, according to the weights.</summary>
    public static T Pick<T>(IReadOnlyList<T> items, Func<T, uint> weight, double random)
    {
        var remaining = random * items.Sum(item => weight(item));
        return items.FirstOrDefault(item => (remaining -= weight(item)) < 0) ?? items[^1];
    }
}
