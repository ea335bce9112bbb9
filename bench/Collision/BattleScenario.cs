/*
 * Fills a map with random blocks, walkers and bullets, then moves them all, steps the world and
 * queries it, in the same order each time. The number and order of the random draws do not depend
 * on what the world answers, so two worlds get the same script. Adding or moving a draw changes
 * everything generated after it.
 */
namespace Skirmish.Bench;

/// <summary>
/// A typical battle for the collision world: two streams of units that cross between blocks, short-lived bullets, sensors with a long
/// range, and as many queries per step as skills and bots make.
/// </summary>
public sealed class BattleScenario : Scenario
{
    private const long MapEnd = 30 * FixedMath.One;
    private const long Margin = FixedMath.One;
    private const long UnitSpeed = 80000;
    private const long BulletSpeed = 400000;
    private const int BulletLife = 25;

    private readonly Walker[] _walkers = new Walker[80];
    private readonly IBody[] _bullets = new IBody[80];
    private readonly Vector2d[] _bulletMoves = new Vector2d[80];
    private int _frame;

    public BattleScenario(IBodyWorld world) : base(world)
    {
        world.CreateMap(30);
        for (var i = 0; i < 120; i++)
            world.Add(BodyKind.Block, 0, new Vector2d(RandomCell(), RandomCell()) + Vector2d.Half);

        // Walkers must exist before the first bullets, because Shoot reads their positions.
        for (var i = 0; i < _walkers.Length; i++)
            _walkers[i] = new(AddWalker(i), i % 2 == 0 ? UnitSpeed : -UnitSpeed);

        for (var i = 0; i < _bullets.Length; i++)
            Shoot(i);
    }

    private long RandomCell() => Random.NextInt(30) * FixedMath.One;

    private record struct Walker(IBody Body, long Speed);

    private IBody AddWalker(int i)
    {
        // The index decides the kind: 0 to 9 are heroes, 10 to 69 soldiers and 70 to 79 sensors.
        // Shoot relies on the sensors coming last.
        var kind = i < 10 ? BodyKind.Hero : i < 70 ? BodyKind.Soldier : BodyKind.Sensor;
        var x = i % 2 == 0 ? Margin : MapEnd - Margin;
        return World.Add(kind, i % 2, new(x, Random.NextLong(Margin, MapEnd - Margin)));
    }

    public override void Step()
    {
        for (var i = 0; i < _walkers.Length; i++)
            Walk(ref _walkers[i]);

        for (var i = 0; i < _bullets.Length; i++)
        {
            // The offset i spreads the replacements, so three or four bullets are replaced per
            // step instead of all 80 at once: frame 0 replaces 0, 25, 50 and 75.
            if ((_frame + i) % BulletLife == 0)
            {
                _bullets[i].Remove();
                Shoot(i);
            }

            _bullets[i].Walk(_bulletMoves[i]);
        }

        World.Step();
        RunQueries();
        _frame++;
    }

    // Reverse at the edge of the map.
    private static void Walk(ref Walker walker)
    {
        var x = walker.Body.Pos.x;
        // Only the edge ahead is checked. A walker that has just turned may still be beyond the
        // edge, and would otherwise turn back again in the next step.
        if (walker.Speed > 0 ? x > MapEnd - Margin : x < Margin)
            walker.Speed = -walker.Speed;
        walker.Body.Walk(new(walker.Speed, 0));
    }

    private void Shoot(int i)
    {
        // The modulo 70 leaves out the sensors as shooters. As 70 is even, a bullet keeps the camp
        // of its shooter: bullet 73 starts at walker 3, and both have camp 1.
        _bullets[i] = World.Add(BodyKind.Bullet, i % 2, _walkers[i % 70].Body.Pos);
        _bulletMoves[i] = RandomDirection().FixMul(BulletSpeed);
    }

    private void RunQueries()
    {
        for (var i = 0; i < 40; i++)
            World.CountUnits(_walkers[i].Body.Pos, 5 * FixedMath.One);

        for (var i = 0; i < 20; i++)
            World.SeesUnit(_walkers[i].Body.Pos, 5 * FixedMath.One);

        for (var i = 0; i < 20; i++)
        {
            var start = _walkers[i].Body.Pos;
            World.HitsBlock(start, start + RandomDirection().FixMul(8 * FixedMath.One));
        }
    }
}
