namespace Skirmish.Home.Tests;

/// <summary>Programs and lines that end at any moment change no battle, and keep nobody from the next one.</summary>
public sealed class EveningTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Battles_end_alike_for_all_and_nobody_is_stuck_whatever_breaks(int seed)
    {
        using var evening = new Evening(seed, new Line(1), new Line(2) { Loss = 0.05, Delay = 0.1, Jitter = 0.04 }, new Line(3));
        evening.Play(battles: 3);
        Assert.True(evening.Kills > 0);
        Assert.Equal((0, 0, 0), (evening.Diverged, evening.Stuck, evening.ResultsLost));
    }
}
