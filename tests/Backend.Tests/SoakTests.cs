namespace Skirmish.Backend.Tests;

/// <summary>Crashing clients and lost connections must not change the result of a battle, or keep players from the next one.</summary>
public sealed class SoakTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Battles_end_in_the_same_state_for_all_despite_failures(int seed)
    {
        using var test = new SoakTest(
            seed, new FaultyNetwork(1), new FaultyNetwork(2) { Loss = 0.05, Delay = 0.1, Jitter = 0.04 }, new FaultyNetwork(3));
        test.Play(battles: 3);
        Assert.True(test.Kills > 0);
        Assert.Equal((0, 0, 0), (test.Diverged, test.Stuck, test.ResultsLost));
    }
}
