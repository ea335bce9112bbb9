namespace Skirmish.Battle.Tests;

/// <summary>The things of the game itself fight each other.</summary>
public sealed class FightTests : BattleFixture
{
    private const long One = FixedMath.One;

    [Theory]
    [InlineData(1310)]
    [InlineData(201)]
    public void Kettles_and_mills_spit_at_who_comes_near(uint resId)
    {
        Create(resId, 5 * One, 5 * One);
        var near = Create(202, 9 * One, 5 * One, camp: 2).Unit!;
        var far = Create(202, 15 * One, 5 * One, camp: 2).Unit!;
        Run(100);

        Assert.InRange(near.HpAttr.MaxValue - near.HpAttr.Value, 75 * One, 125 * One);
        Assert.Equal(far.HpAttr.MaxValue, far.HpAttr.Value);
    }
}
