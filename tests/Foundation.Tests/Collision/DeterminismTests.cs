using Skirmish.Bench;

namespace Skirmish.Foundation.Tests;

public class DeterminismTests
{
    /// <summary>If this value changes, clients of different versions can no longer play together.</summary>
    private const ulong Outcome = 6009689544467529000;

    [Fact]
    public void A_battle_ends_the_same_on_every_machine_and_after_any_other()
    {
        Assert.Equal(Outcome, Play(world => new BattleScenario(world)));
        Play(world => new CrowdScenario(world));
        Assert.Equal(Outcome, Play(world => new BattleScenario(world)));
    }

    private static ulong Play(Func<IBodyWorld, Scenario> create)
    {
        var world = new SimBodyWorld();
        var scenario = create(world);
        for (var i = 0; i < 500; i++)
            scenario.Step();

        var hash = world.Hash();
        world.Close();
        return hash;
    }
}
