/*
 * Plays a scripted battle for 500 steps and compares a hash of the final world with a fixed value,
 * so that any change in the simulation's results shows up.
 */
using Skirmish.Bench;

namespace Skirmish.Foundation.Tests;

public class DeterminismTests
{
    /// <summary>If this value changes, clients of different versions can no longer play together.</summary>
    private const ulong ExpectedHash = 6009689544467529000;

    [Fact]
    public void The_state_hash_is_the_same_on_all_machines_and_after_other_battles()
    {
        Assert.Equal(ExpectedHash, Play(world => new BattleScenario(world)));
        // A different scenario in between reveals state that one world leaves behind for the next.
        Play(world => new CrowdScenario(world));
        Assert.Equal(ExpectedHash, Play(world => new BattleScenario(world)));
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
