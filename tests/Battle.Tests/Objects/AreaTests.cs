/*
 * Tests the functions and the life time of ComArea with a character that enters and leaves. The
 * functions write names to a log, and reading LoggedNames also empties it, so each assertion sees
 * only what happened since the last one.
 */
namespace Skirmish.Battle.Tests;

public sealed class AreaTests : MapObjectFixture
{
    [Fact]
    public void An_area_runs_functions_on_entities_that_enter_stay_and_leave()
    {
        CreateObject<ComArea>(new ResArea
        {
            EnterFunc = LogCall("in"), StayFunc = LogCall("stay"), StayFuncIntervalMs = 80, ExitFunc = LogCall("out"),
        });
        // The interval of 80 ms is two frames, so the next two frames bring exactly one more call.
        Run(3);
        Assert.Equal("in stay", LoggedNames);
        Run(2);
        Assert.Equal("stay", LoggedNames);
        MoveTo(Character, 9);
        Run(5);
        // The number of stay calls before leaving is irrelevant, but one after "out" would remain
        // and fail the test.
        Assert.Equal("out", LoggedNames.Replace("stay ", ""));
    }

    [Theory]
    [InlineData(true, "in out")]
    [InlineData(false, "in out in out")]
    public void An_area_can_be_triggered_by_each_entity_repeatedly_or_only_once(bool once, string expected)
    {
        var area = CreateObject<ComArea>(new ResArea { TriggerOnce = once, EnterFunc = LogCall("in"), ExitFunc = LogCall("out") });
        foreach (var x in new[] { 5, 9, 5 })
        {
            MoveTo(Character, x);
            Run(3);
        }

        // The character is inside again, so switching the area off causes the last "out" unless
        // the area triggers only once.
        area.Enabled = false;
        Assert.Equal(expected, LoggedNames);
    }

    [Fact]
    public void An_area_is_destroyed_after_its_life_time_or_with_its_owner()
    {
        var meta = new ResArea { LifeTimeMs = 1000, StayFunc = LogCall("stay"), StayFuncIntervalMs = 500 };
        var area = CreateObject<ComArea>(meta);
        // 25 frames are the whole life time of 1000 ms, with room for two intervals of 500 ms.
        Run(25);
        Assert.Equal((0, "stay stay"), (FindAll(MapObject).Length, LoggedNames));

        area = CreateObject<ComArea>(new ResArea { DestroyWhenOwnerDead = true }, owner: Character);
        Character.Unit!.GoDie(DeathReason.Logic, null);
        Assert.True(area.Destroyed);
    }
}
