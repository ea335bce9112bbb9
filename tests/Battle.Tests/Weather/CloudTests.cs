namespace Skirmish.Battle.Tests;

public sealed class CloudTests : IDisposable
{
    private const long One = FixedMath.One;

    private readonly BattleFixture _battle = new();

    public void Dispose() => _battle.Dispose();

    /// <summary>The map has 30 by 20 cells, the clouds' area 12 and 6 more on each side.</summary>
    [Fact]
    public void Clouds_cross_their_area_for_ever_and_strike()
    {
        var strikes = GameConfig.Instance.Weather.LtnEntResId;
        BattleFixture.Define(strikes, BattleFixture.Com<ComTransform2D>());
        var weather = Battle.Weather.Create(_battle.Context, new WeatherRes
        {
            CloudCfg = { Enable = true, Density = new(5_000, 5_000), Speed = new(5 * One, 5 * One), LtnProb = One, LtnItvl = new(2000, 2001) },
            RainCfg = { Enable = true },
        });
        var clouds = weather.Clouds!.Clouds;
        Assert.Equal(54 * 32 * 5 / 1000, clouds.Count);

        var ways = new HashSet<Vector2d>();
        for (var frame = 0; frame < 1000; frame++)
        {
            _battle.Run(1);
            weather.UpdateFrame();
            foreach (var cloud in clouds)
            {
                ways.Add(cloud.End);
                Assert.InRange(cloud.CurPos.x, -12 * One - 10, 42 * One + 10);
                Assert.InRange(cloud.CurPos.y, -6 * One - 10, 26 * One + 10);
            }
        }

        // In 40 seconds: it takes eleven from side to side, at the corners much less; and each strikes every two.
        Assert.InRange(ways.Count, 3 * clouds.Count, 60 * clouds.Count);
        var struck = _battle.Context.EntityMgr.EntityList.Count(entity => entity.ResID == strikes);
        Assert.InRange(struck, 19 * clouds.Count, 21 * clouds.Count);
    }
}
