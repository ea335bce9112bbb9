namespace Skirmish.Battle.Tests;

/// <summary>What there is to use on the Kitchen Table.</summary>
public sealed class KitchenTests : IDisposable
{
    private const uint Kitchen = 1026, Bun = 301, Slow = 9001;
    private const long One = FixedMath.One;

    private readonly PlayedMap _map = new(Kitchen);

    private Entity[] Heroes => _map.Heroes;

    public void Dispose() => _map.Dispose();

    [Fact]
    public void Whoever_stands_on_the_button_lets_the_kettle_whistle_at_his_opponents()
    {
        var (friend, opponent) = (Heroes[1], Heroes[^1]);
        Put(friend, 12, 12);
        Put(opponent, 13, 12);
        _map.RunSeconds(1);
        Assert.False(opponent.Buff.HasBuff(Slow));

        Put(Heroes[0], 9, 10);
        _map.Run(5);
        Assert.Equal((false, true), (friend.Buff.HasBuff(Slow), opponent.Buff.HasBuff(Slow)));

        // Until the kettle has boiled again.
        _map.RunSeconds(7);
        Assert.False(opponent.Buff.HasBuff(Slow));
        Put(opponent, 13, 12);
        _map.RunSeconds(2);
        Assert.True(opponent.Buff.HasBuff(Slow));
    }

    [Fact]
    public void Belts_run_towards_the_other_home_and_ovens_bake()
    {
        var (upper, lower) = (Heroes[0], Heroes[^1]);
        Put(upper, 12, 15);
        Put(lower, 18, 4);
        _map.RunSeconds(2);
        Assert.InRange(upper.Transform2D.Pos.x, 14 * One, 17 * One);
        Assert.InRange(lower.Transform2D.Pos.x, 14 * One, 17 * One);

        _map.RunSeconds(10);
        Assert.NotEmpty(_map.Those(Bun));
    }

    /// <summary>In the middle of a cell.</summary>
    private static void Put(Entity hero, int x, int y) => PlayedMap.Put(hero, x + 0.5, y + 0.5);
}
