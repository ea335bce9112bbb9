/*
 * Checks the ratings that the context computes for one player's entity looking at another's. The
 * constructor runs a two-player battle until both role entities exist, and xunit builds a new
 * instance for each case, so no distance or health carries over. SetDistance and SetHealth prepare
 * the situation before a rating is read.
 */
namespace Skirmish.Battle.Tests;

/// <summary>How bots rate the entities around them.</summary>
public class BotRatingTests : IDisposable
{
    private readonly WholeBattle _battle = new(2, info => info.MapConfig.Mode = GameMode.Null);
    private readonly Entity _self;
    private readonly Entity _other;

    public BotRatingTests()
    {
        // The battle must run first, because the role entities are read right afterwards.
        _battle.RunSeconds(2);
        (_self, _other) = (_battle.Players[0].RoleEntity!, _battle.Players[1].RoleEntity!);
    }

    private GameContext Context => _battle.Context;

    public void Dispose() => _battle.Dispose();

    [Theory]
    [InlineData(4.9, 100, 80)]
    [InlineData(20.9, 100, 0)]
    [InlineData(21, 100, 0)]
    [InlineData(21, 10, 0)]
    [InlineData(21, 9, int.MaxValue)]
    public void The_attack_priority_decreases_with_the_distance_and_is_highest_for_dying_players(
        double distance, int healthPercent, int priority)
    {
        // The priority is 100 minus 5 per whole unit of distance and does not go below 0: 4.9
        // counts as 4 and gives 80. Below 10 percent health the distance no longer matters, so 9
        // percent gives the maximum even at 21 units.
        SetDistance(distance);
        SetHealth(_other, healthPercent);
        Assert.Equal(priority, Context.GetAttackPriority(_self, _other));
    }

    [Fact]
    public void Players_are_a_greater_threat_than_bots()
    {
        Assert.Equal(24 * FixedMath.One, Context.GetEntityThreat(_other));
        // A player who is hung up is rated like a bot, with a third of the threat.
        _battle.Players[1].IsHangUp = true;
        Assert.Equal(8 * FixedMath.One, Context.GetEntityThreat(_other));
    }

    [Fact]
    public void The_recover_priority_rises_with_the_missing_health()
    {
        Assert.Equal(0, Context.GetRecoverPriority(_self, _other));
        // The health of the rating entity itself counts here, not that of the other: 100 - 30 =
        // 70.
        SetHealth(_self, 30);
        Assert.Equal(70, Context.GetRecoverPriority(_self, _other));
    }

    [Theory]
    [InlineData(0, 100)]
    [InlineData(10, 50)]
    [InlineData(25, 0)]
    public void The_collection_priority_decreases_with_the_distance(double distance, int priority)
    {
        // The rating falls by 5 per unit, so 10 units give 50, and 25 units give 0 instead of -25.
        SetDistance(distance);
        Assert.Equal(priority, Context.GetCollectionPriority(_self, _other));
    }

    private void SetDistance(double distance)
    {
        var offset = new Vector2d(FixedMath.DoubleToFix(distance), 0);
        _other.Transform2D.SetPosition(_self.Transform2D.Pos + offset, TransformType.Warp, null);
    }

    private static void SetHealth(Entity entity, int percent)
    {
        // The change is relative, so the entity must still have full health. With a maximum of
        // 1000 and 30 percent, 1000 * 70 / 100 = 700 is taken away.
        var lost = entity.Attr.GetAttrValue(AttrType.MaxHp) * (100 - percent) / 100;
        entity.Attr.ChangeAttr(AttrType.Hp, AttrParam.Base, -lost, null, false);
    }
}
