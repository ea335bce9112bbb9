namespace Skirmish.Bench;

/// <summary>
/// Measures the collision world alone, for five minutes of battle at 25 steps per second. The final hash must be the same on every machine
/// and in every build.
/// </summary>
public static class CollisionBench
{
    private const int Steps = 7500;

    public static void Run()
    {
        var battle = Run("collision.battle", world => new BattleScenario(world));
        Run("collision.crowd", world => new CrowdScenario(world));
        Run("collision.idle", world => new IdleScenario(world));

        var reference = StepMetrics.Measure(Steps, new BattleScenario(new ReferenceBodyWorld()).Step);
        StepMetrics.Print("collision.battle.reference_us_per_step", reference.Median);
        StepMetrics.Print("collision.battle.reference_ratio", battle.Median / reference.Median);
    }

    private static StepMetrics Run(string name, Func<IBodyWorld, Scenario> create)
    {
        var world = new SimBodyWorld();
        var metrics = StepMetrics.Measure(Steps, create(world).Step);
        metrics.Print(name);
        Console.WriteLine($"{name}.hash: {world.Hash():x16}");
        world.Close();
        return metrics;
    }
}
