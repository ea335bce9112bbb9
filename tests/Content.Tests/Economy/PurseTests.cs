namespace Skirmish.Content.Tests;

public sealed class PurseTests
{
    private readonly Msg.CSRspLogin _owner = new() { Base = new() { Lvl = 1, Money = 100, Diamond = 50 }, FreeDiamond = 20 };

    [Fact]
    public void Duplicates_are_reported_and_converted_to_coins()
    {
        var expression = new Msg.Award { Type = Msg.ITEMTYPE.Expression, Para = { 3 }, BoxId = 5 };
        Assert.Equal([expression], Purse.Give(_owner, expression));

        var awards = Purse.Give(_owner, expression);
        Assert.Equal([Msg.ITEMTYPE.Expression, Msg.ITEMTYPE.Money], awards.Select(award => award.Type));
        Assert.True(Util.IsOwned(awards[0]));
        Assert.All(awards, award => Assert.Equal(5u, award.BoxId));
        Assert.Single(_owner.CommonExpression.List.Single().ExpressionList);

        // Applying the reported awards on the client has the same result.
        var before = _owner.Base.Money;
        Purse.Give(_owner, awards);
        Assert.Equal(before + (uint)awards[1].Para[0], _owner.Base.Money);
    }

    [Fact]
    public void A_price_in_several_currencies_is_paid_completely_or_not_at_all()
    {
        Msg.Consume Gold(int count) => new() { Type = Msg.ITEMTYPE.Money, Para = { count } };
        Assert.False(Purse.Pay(_owner, Gold(60), Gold(60)));
        Assert.False(Purse.Pay(_owner, Gold(60), new Msg.Consume { Type = Msg.ITEMTYPE.Role, Para = { 11 } }));
        Assert.Equal(100u, _owner.Base.Money);
        Assert.True(Purse.Pay(_owner, Gold(60), Gold(40)));
        Assert.Equal(0u, _owner.Base.Money);
    }

    [Fact]
    public void Free_diamonds_are_spent_first()
    {
        Assert.True(Purse.Pay(_owner, new Msg.Consume { Type = Msg.ITEMTYPE.Diamond, Para = { 30 } }));
        Assert.Equal((20u, 0u), (_owner.Base.Diamond, _owner.FreeDiamond));
    }
}
