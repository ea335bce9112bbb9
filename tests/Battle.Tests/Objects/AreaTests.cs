namespace Skirmish.Battle.Tests;

public sealed class AreaTests : ThingFixture
{
    [Fact]
    public void An_area_runs_functions_on_entities_that_enter_stay_and_leave()
    {
        Put<ComArea>(new ResArea { EnterFunc = Note("in"), StayFunc = Note("stay"), StayFuncIntervalMs = 80, ExitFunc = Note("out") });
        Run(3);
        Assert.Equal("in stay", Noted);
        Run(2);
        Assert.Equal("stay", Noted);
        Move(Person, 9);
        Run(5);
        Assert.Equal("out", Noted.Replace("stay ", ""));
    }

    [Theory]
    [InlineData(true, "in out")]
    [InlineData(false, "in out in out")]
    public void An_area_can_be_triggered_by_each_entity_repeatedly_or_only_once(bool once, string expected)
    {
        var area = Put<ComArea>(new ResArea { TriggerOnce = once, EnterFunc = Note("in"), ExitFunc = Note("out") });
        foreach (var x in new[] { 5, 9, 5 })
        {
            Move(Person, x);
            Run(3);
        }

        area.Enabled = false;
        Assert.Equal(expected, Noted);
    }

    [Fact]
    public void An_area_is_destroyed_after_its_life_time_or_with_its_owner()
    {
        var meta = new ResArea { LifeTimeMs = 1000, StayFunc = Note("stay"), StayFuncIntervalMs = 500 };
        var area = Put<ComArea>(meta);
        Run(25);
        Assert.Equal((0, "stay stay"), (Those(Thing).Length, Noted));

        area = Put<ComArea>(new ResArea { DestroyWhenOwnerDead = true }, owner: Person);
        Person.Unit!.GoDie(DeathReason.Logic, null);
        Assert.True(area.Destroyed);
    }
}
