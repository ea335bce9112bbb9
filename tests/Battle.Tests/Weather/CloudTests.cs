namespace Skirmish.Battle.Tests;

public sealed class CloudTests : IDisposable
{
    private const long One = FixedMath.One;

    private readonly BattleFixture _battle = new();

    public void Dispose() => _battle.Dispose();

    /// <summary>
    /// The map has 30 by 20 cells. The area of the clouds is larger by 12 cells on the left and right, and by 6 above and below.
    /// </summary>
    [Fact]
    public void Clouds_keep_crossing_their_area_and_cause_lightning()
    {
        var lightning = GameConfig.Instance.Weather.LtnEntResId;
        BattleFixture.Define(lightning, BattleFixture.Com<ComTransform2D>());
        var weather = Battle.Weather.Create(_battle.Context, new WeatherRes
        {
            CloudCfg =
            {
                Enable = true, Density = new(5_000, 5_000), Speed = new(5 * One, 5 * One), LtnProb = One, LtnItvl = new(2000, 2001),
            },
            RainCfg = { Enable = true },
        });
        var clouds = weather.Clouds!.Clouds;
        Assert.Equal(54 * 32 * 5 / 1000, clouds.Count);

        var targets = new HashSet<Vector2d>();
        for (var frame = 0; frame < 1000; frame++)
        {
            _battle.Run(1);
            weather.UpdateFrame();
            foreach (var cloud in clouds)
            {
                targets.Add(cloud.End);
                Assert.InRange(cloud.CurPos.x, -12 * One - 10, 42 * One + 10);
                Assert.InRange(cloud.CurPos.y, -6 * One - 10, 26 * One + 10);
            }
        }

        // The test takes 40 seconds. A cloud needs up to eleven seconds to cross the area, and causes lightning every two
        // seconds.
        Assert.InRange(targets.Count, 3 * clouds.Count, 60 * clouds.Count);
        var lightningCount = _battle.Context.EntityMgr.EntityList.Count(entity => entity.ResID == lightning);
        Assert.InRange(lightningCount, 19 * clouds.Count, 21 * clouds.Count);
    }
}
