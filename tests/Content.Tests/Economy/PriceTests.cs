namespace Skirmish.Content.Tests;

public sealed class PriceTests
{
    [Theory]
    [InlineData(Msg.ITEMTYPE.Money, new[] { 100, 80 }, 80, 100, 0.8f)]
    [InlineData(Msg.ITEMTYPE.SoulCrystal, new[] { 100 }, 100, 100, 1)]
    [InlineData(Msg.ITEMTYPE.Diamond, new[] { 0, 80 }, 80, 0, 1)]
    [InlineData(Msg.ITEMTYPE.Money, new int[0], 0, 0, 1)]
    [InlineData(Msg.ITEMTYPE.Role, new[] { 100, 80 }, 0, 0, 1)]
    public void The_current_price_and_discount_are_calculated(Msg.ITEMTYPE type, int[] para, uint price, uint listPrice, float discount)
    {
        var consume = new Msg.Consume { Type = type, Para = { para } };

        Assert.Equal((price, listPrice), (Util.GetFee(consume, out var before), before));
        Assert.Equal(discount, Util.GetDiscount(consume));
    }

    [Theory]
    [InlineData("Money 10, Diamond 5, Money 20", "Money 30, Diamond 5")]
    [InlineData("Skin 1 1, Money 50, Money 10", "Skin 1 1, Money 50, Money 10")]
    [InlineData("Skin 1, Money 50, Money 10", "Skin 1, Money 60")]
    [InlineData("Skin 1 1, Money 50, Ticket 1, Money 10, Money 5", "Skin 1 1, Money 50, Ticket 1, Money 15")]
    [InlineData("Crystal 7 2, Crystal 7 3, Crystal 8 1", "Crystal 7 5, Crystal 8 1")]
    [InlineData("Money 10 @3, Money 5 @3, Money 1 @4, Money 1", "Money 15 @3, Money 1 @4, Money 1")]
    [InlineData("Diamond 1 @3, Diamond 1 @3", "Diamond 1 @3, Diamond 1 @3")]
    [InlineData("HeadPic 1 100, HeadPic 1 200, HeadPic 1", "HeadPic 1 200")]
    [InlineData("Box 4, Box 4", "Box 4, Box 4")]
    public void Awards_of_the_same_type_are_merged(string awards, string merged) =>
        Assert.Equal(merged, string.Join(", ", Util.MergeAwards(awards.Split(", ").Select(Parse)).Select(Show)));

    [Fact]
    public void Tickets_and_portraits_of_a_purchase_are_merged() => Assert.Equal(
        "Money 5, HeadPic 5 200, HeadPic 6, LotteryTicket 3",
        string.Join(", ", Util.MergeTickets(
            "LotteryTicket 1, HeadPic 5 200, Money 5, LotteryTicket 2, HeadPic 5 100, HeadPic 6".Split(", ").Select(Parse)).Select(Show)));

    [Fact]
    public void Awards_are_grouped_by_chest()
    {
        var groups = Util.MergeChestAwards("Money 1, Money 1, Money 1 @3, Money 1 @3, Money 1 @4, Money 1".Split(", ").Select(Parse));

        Assert.Equal([(false, 2), (true, 2), (true, 1), (false, 1)], groups.Select(group => (group.IsBox, group.Awards.Count)));
    }

    private static Msg.Award Parse(string text)
    {
        var words = text.Split(' ');
        var award = new Msg.Award { Type = Enum.Parse<Msg.ITEMTYPE>(words[0]) };
        foreach (var word in words[1..])
        {
            if (word[0] == '@')
                award.BoxId = uint.Parse(word[1..]);
            else
                award.Para.Add(int.Parse(word));
        }
        return award;
    }

    private static string Show(Msg.Award award) =>
        $"{award.Type} {string.Join(' ', award.Para)}{(award.BoxId == 0 ? "" : $" @{award.BoxId}")}";
}
