namespace Skirmish.Backend.Tests;

/// <summary>The server's random draws match the probabilities that the game displays.</summary>
public sealed class LotteryTests
{
    private const int Draws = 100_000;

    [Fact]
    public void Prizes_are_drawn_with_their_stated_probabilities()
    {
        var (random, counts, luck) = (new Random(7), new Dictionary<uint, int>(), 0u);
        for (var i = 0; i < Draws; i++)
        {
            var prize = LotteryRules.Draw(luck, random.NextDouble());
            luck = LotteryRules.LuckAfter(luck, prize);
            counts[prize.Index] = counts.GetValueOrDefault(prize.Index) + 1;
        }
        Assert.Equal(1, Tables.CommonCfgInfo.LotteryAwards.Sum(LotteryRules.ChanceOf), 6);
        foreach (var prize in Tables.CommonCfgInfo.LotteryAwards)
            AssertClose(LotteryRules.ChanceOf(prize), counts[prize.Index]);
    }

    [Fact]
    public void The_main_prize_is_guaranteed_at_the_maximum_luck()
    {
        var luck = 0u;
        for (var draw = 1u; ; draw++)
        {
            // The last prize of the list is never the main one.
            var prize = LotteryRules.Draw(luck, 0.999999);
            luck = LotteryRules.LuckAfter(luck, prize);
            if (prize.Index != LotteryRules.FirstPrize)
                continue;
            Assert.Equal((Tables.CommonCfgInfo.MustHitNeedLucky, 0u), (draw, luck));
            return;
        }
    }

    [Fact]
    public void The_wheels_fields_are_drawn_by_weight()
    {
        var (random, counts) = (new Random(7), new Dictionary<uint, int>());
        double totalWeight = Tables.Wheel.Datas.Sum(field => field.Weight);
        for (var i = 0; i < Draws; i++)
        {
            var field = LotteryRules.Pick(Tables.Wheel.Datas, field => field.Weight, random.NextDouble()).Id;
            counts[field] = counts.GetValueOrDefault(field) + 1;
        }
        foreach (var field in Tables.Wheel.Datas)
            AssertClose(field.Weight / totalWeight, counts[field.Id]);
    }

    [Fact]
    public void Chests_contain_what_their_descriptions_promise()
    {
        foreach (var chest in Tables.BoxDatas.Datas)
        {
            var promised = chest.DescItems.ToDictionary(item => item.Type, item => (int)item.Count);
            var (min, max) = (promised[Msg.BOXDESCTYPE.MoneyLower], promised[Msg.BOXDESCTYPE.MoneyUpper]);
            var money = new List<int>();
            for (var i = 0; i < 2000; i++)
            {
                var contents = Chests.Open(chest.Id, chest.Lvl, Tables.Runes.Datas).ConvertAll(Item.Of);
                money.Add(contents.Single(item => item.Type == Msg.ITEMTYPE.Money).Count);
                Assert.Equal(
                    promised.GetValueOrDefault(Msg.BOXDESCTYPE.CardCount),
                    contents.Where(item => item.Type == Msg.ITEMTYPE.Crystal).Sum(item => item.Count));
            }
            Assert.True(money.Min() >= min && money.Max() <= max);
            Assert.InRange(money.Average(), min + (max - min) * 0.45, min + (max - min) * 0.55);
        }
    }

    // Allows five standard deviations.
    private static void AssertClose(double chance, int count)
    {
        var deviation = 5 * Math.Sqrt(Draws * chance * (1 - chance));
        Assert.InRange(count, Draws * chance - deviation, Draws * chance + deviation);
    }
}
