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

        var peer = StepFigures.Measure(Steps, new BattleScenario(new PeerBodyWorld()).Step);
        StepFigures.Print("collision.battle.peer_us_per_step", peer.Median);
        StepFigures.Print("collision.battle.peer_ratio", battle.Median / peer.Median);
    }

    private static StepFigures Run(string name, Func<IBodyWorld, Scenario> create)
    {
        var world = new SimBodyWorld();
        var figures = StepFigures.Measure(Steps, create(world).Step);
        figures.Print(name);
        Console.WriteLine($"{name}.hash: {world.Hash():x16}");
        world.Close();
        return figures;
    }
}
