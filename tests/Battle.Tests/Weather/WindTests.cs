using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>Gusts of wind. A frame lasts 40 ms.</summary>
public sealed class WindTests : IDisposable
{
    private const uint Walker = 900441;
    private const long One = FixedMath.One;

    private readonly BattleFixture _battle = new(Yard());

    public WindTests() => Define(Walker, Com<ComTransform2D>(), Com<ComMovement>());

    public void Dispose() => _battle.Dispose();

    [Fact]
    public void Gusts_and_calm_take_turns_and_push_whoever_is_not_at_home()
    {
        var (outside, guest, atHome) = (Put(15, 2), Put(3, 2), Put(3, 1));
        var wind = Blow(new() { RandomDir = false });
        Assert.Equal([(125, 1), (250, 0), (375, 1), (500, 0)], Enumerable.Range(1, 500).Where(_ =>
        {
            var before = wind.Wind!.InWind;
            wind.UpdateFrame();
            return before != wind.Wind.InWind;
        }).Select(frame => (frame, frame / 125 % 2)));

        // One unit a second, for twice five seconds.
        Assert.Equal(10 * One, outside.Transform2D.Pos.x - 15 * One);
        Assert.Equal(10 * One, guest.Transform2D.Pos.x - 3 * One);
        Assert.Equal(3 * One, atHome.Transform2D.Pos.x);
    }

    [Fact]
    public void An_endless_wind_blows_from_the_start()
    {
        var wind = Blow(new() { NoStop = true, Speed = new(12 * One, 12 * One) }).Wind!;
        Assert.True(wind.InWind);
        Assert.InRange(wind.CurrentVel.Magnitude(), 11_990_000, 12_010_000);
        wind.InWind = false;
        Assert.Equal(Vector2d.Zero, wind.CurrentVel);
    }

    private Battle.Weather Blow(WindConfig config)
    {
        config.Enable = true;
        return Battle.Weather.Create(_battle.Context, new WeatherRes { WindCfg = config });
    }

    private Entity Put(int x, uint camp) => _battle.Create(Walker, x * One, 10 * One, camp);

    private static MapConfig Yard()
    {
        var map = Draw([.. Enumerable.Repeat(new string('.', 30), 20)]);
        map.BornPoints = [new() { Id = 1, Pos = new(3 * One, 10 * One), Size = new(4 * One, 4 * One) }];
        return map;
    }
}
