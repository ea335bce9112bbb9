using System.Collections;

namespace Skirmish.Client.Tests.Scenarios;

public sealed class ScenarioTests : SceneTest
{
    [Fact]
    public void An_empty_scenario_finishes_immediately()
    {
        var show = new Show(0);
        show.Start(() => show.Said.Add("through"));
        Assert.Equal(["start", "stop", "through"], show.Said);
        Assert.False(show.Running);
    }

    [Fact]
    public void Only_the_last_callback_is_called_and_only_once()
    {
        var show = new Show(3);
        show.Start(() => show.Said.Add("first"));
        show.Start(() => show.Said.Add("second"));
        Frames(5);
        show.Finish();
        Assert.Equal(["start", "stop", "second"], show.Said);
    }

    [Fact]
    public void A_cancelled_scenario_calls_nothing_and_can_be_restarted_in_its_callback()
    {
        var show = new Show(3);
        show.Start(() => show.Said.Add("never"));
        Frames(1);
        show.Cancel();
        Frames(5);
        Assert.Equal(["start", "stop"], show.Said);

        show.Start(() => show.Start(null));
        Frames(5);
        Assert.True(show.Running);
        Frames(5);
        Assert.False(show.Running);
    }

    [Fact]
    public void A_scenario_that_throws_still_finishes()
    {
        var show = new Show(3) { FailsAt = 2 };
        show.Start(() => show.Said.Add("through"));
        Frames(5);
        Assert.Equal(["start", "stop", "through"], show.Said);
        Assert.Single(Troubles.Take());
    }

    private sealed class Show(int frames) : Scenario
    {
        public readonly List<string> Said = [];
        public int FailsAt = -1;

        protected override void OnStart() => Said.Add("start");

        protected override void OnStop() => Said.Add("stop");

        protected override IEnumerator RunCoroutine()
        {
            for (var i = 0; i < frames; i++)
                yield return i == FailsAt ? throw new InvalidOperationException() : null;
        }
    }
}
