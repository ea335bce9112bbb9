namespace Skirmish.Bench;

/// <summary>A reproducible scenario for a collision world, generated from a fixed seed.</summary>
public abstract class Scenario(IBodyWorld world)
{
    protected IBodyWorld World => world;
    protected FastRandom Random { get; } = new();

    public abstract void Step();

    protected Vector2d RandomPos(long min, long max) => new(Random.NextLong(min, max), Random.NextLong(min, max));

    protected Vector2d RandomDirection() => Vector2d.CreateRotation(Random.NextLong(FixedMath.TwoPi));
}

/// <summary>Bodies that do not move, to measure the cost of their number.</summary>
public sealed class IdleScenario : Scenario
{
    public IdleScenario(IBodyWorld world) : base(world)
    {
        world.CreateMap(30);
        for (var i = 0; i < 500; i++)
            world.Add(BodyKind.Soldier, i % 2, RandomPos(0, 30 * FixedMath.One));
    }

    public override void Step() => World.Step();
}

/// <summary>Two hundred units that crowd towards the centre of a small map.</summary>
public sealed class CrowdScenario : Scenario
{
    private const long Speed = 50000;
    private static readonly Vector2d Center = new(3 * FixedMath.One, 3 * FixedMath.One);

    private readonly IBody[] _units = new IBody[200];

    public CrowdScenario(IBodyWorld world) : base(world)
    {
        world.CreateMap(6);
        for (var i = 0; i < _units.Length; i++)
            _units[i] = world.Add(BodyKind.Soldier, i % 2, RandomPos(FixedMath.One, 5 * FixedMath.One));
    }

    public override void Step()
    {
        foreach (var unit in _units)
            unit.Walk((Center - unit.Pos).GetNormalizeTo(Speed));
        World.Step();
    }
}
