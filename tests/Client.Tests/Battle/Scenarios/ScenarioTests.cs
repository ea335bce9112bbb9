using System.Collections;

namespace Skirmish.Client.Tests.Scenarios;

public sealed class ScenarioTests : SceneTest
{
    [Fact]
    public void An_empty_scenario_finishes_immediately()
    {
        var scenario = new TestScenario(0);
        scenario.Start(() => scenario.Events.Add("callback"));
        Assert.Equal(["start", "stop", "callback"], scenario.Events);
        Assert.False(scenario.Running);
    }

    [Fact]
    public void Only_the_last_callback_is_called_and_only_once()
    {
        var scenario = new TestScenario(3);
        scenario.Start(() => scenario.Events.Add("first"));
        scenario.Start(() => scenario.Events.Add("second"));
        Frames(5);
        scenario.Finish();
        Assert.Equal(["start", "stop", "second"], scenario.Events);
    }

    [Fact]
    public void A_cancelled_scenario_calls_nothing_and_can_be_restarted_in_its_callback()
    {
        var scenario = new TestScenario(3);
        scenario.Start(() => scenario.Events.Add("never"));
        Frames(1);
        scenario.Cancel();
        Frames(5);
        Assert.Equal(["start", "stop"], scenario.Events);

        scenario.Start(() => scenario.Start(null));
        Frames(5);
        Assert.True(scenario.Running);
        Frames(5);
        Assert.False(scenario.Running);
    }

    [Fact]
    public void A_scenario_that_throws_still_finishes()
    {
        var scenario = new TestScenario(3) { FailsAt = 2 };
        scenario.Start(() => scenario.Events.Add("callback"));
        Frames(5);
        Assert.Equal(["start", "stop", "callback"], scenario.Events);
        Assert.Single(LoggedErrors.Take());
    }

    private sealed class TestScenario(int frames) : Scenario
    {
        public readonly List<string> Events = [];
        public int FailsAt = -1;

        protected override void OnStart() => Events.Add("start");

        protected override void OnStop() => Events.Add("stop");

        protected override IEnumerator RunCoroutine()
        {
            for (var i = 0; i < frames; i++)
                yield return i == FailsAt ? throw new InvalidOperationException() : null;
        }
    }
}
