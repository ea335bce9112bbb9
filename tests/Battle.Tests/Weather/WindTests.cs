/*
 * Checks when wind blows, how fast it is and whom it moves. The tests create weather with only the
 * wind configured and call the wind's UpdateFrame themselves, without running the battle's own
 * frames. Its effect is then read from the positions of walkers on an open map with a born point
 * for camp 1.
 */
using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>Gusts of wind. A frame takes 40 ms.</summary>
public sealed class WindTests : IDisposable
{
    private const uint Walker = 900441;
    private const long One = FixedMath.One;

    private readonly BattleFixture _battle = new(CreateMap());

    public WindTests() => Define(Walker, Com<ComTransform2D>(), Com<ComMovement>());

    public void Dispose() => _battle.Dispose();

    [Fact]
    public void Gusts_alternate_with_calm_and_push_entities_outside_of_their_own_born_point()
    {
        // The last two stand in the same born point, but only the one of camp 1 owns it, so the
        // wind pushes the other.
        var (outside, enemy, inBornPoint) = (CreateWalker(15, 2), CreateWalker(3, 2), CreateWalker(3, 1));
        var wind = CreateWeather(new() { RandomDir = false });
        // The filter itself advances the wind, one frame per number, and keeps the frames in which
        // it started or stopped. Calm comes first: 125 frames of 40 ms are five seconds.
        Assert.Equal([(125, 1), (250, 0), (375, 1), (500, 0)], Enumerable.Range(1, 500).Where(_ =>
        {
            var before = wind.Wind!.InWind;
            wind.UpdateFrame();
            return before != wind.Wind.InWind;
        }).Select(frame => (frame, frame / 125 % 2)));

        // One unit per second, in two gusts of five seconds.
        Assert.Equal(10 * One, outside.Transform2D.Pos.x - 15 * One);
        Assert.Equal(10 * One, enemy.Transform2D.Pos.x - 3 * One);
        Assert.Equal(3 * One, inBornPoint.Transform2D.Pos.x);
    }

    [Fact]
    public void A_permanent_wind_blows_from_the_start()
    {
        var wind = CreateWeather(new() { NoStop = true, Speed = new(12 * One, 12 * One) }).Wind!;
        Assert.True(wind.InWind);
        // Only the length is compared, with a tolerance of 0.01 for fixed-point rounding.
        Assert.InRange(wind.CurrentVel.Magnitude(), 11_990_000, 12_010_000);
        wind.InWind = false;
        Assert.Equal(Vector2d.Zero, wind.CurrentVel);
    }

    private Battle.Weather CreateWeather(WindConfig config)
    {
        config.Enable = true;
        return Battle.Weather.Create(_battle.Context, new WeatherRes { WindCfg = config });
    }

    private Entity CreateWalker(int x, uint camp) => _battle.Create(Walker, x * One, 10 * One, camp);

    private static MapConfig CreateMap()
    {
        var map = Draw([.. Enumerable.Repeat(new string('.', 30), 20)]);
        map.BornPoints = [new() { Id = 1, Pos = new(3 * One, 10 * One), Size = new(4 * One, 4 * One) }];
        return map;
    }
}
