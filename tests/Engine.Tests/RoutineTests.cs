using System.Collections;

namespace Skirmish.Engine.Tests;

public class RoutineTests : SceneTest
{
    private readonly List<string> _log = [];
    private readonly CallbackRecorder _owner = new SceneNode("owner").Add<CallbackRecorder>();

    private string Log => string.Join(" ", _log);

    private IEnumerator Steps(string name, int count, object? wait = null)
    {
        try
        {
            for (var i = 1; i <= count; i++)
            {
                _log.Add(name + i);
                yield return wait;
            }
        }
        finally
        {
            _log.Add(name + "-");
        }
    }

    private IEnumerator Around(IEnumerator inner)
    {
        try
        {
            _log.Add("in");
            yield return inner;
            _log.Add("out");
        }
        finally
        {
            _log.Add("end");
        }
    }

    [Fact]
    public void The_first_step_of_a_coroutine_runs_immediately_and_the_next_in_another_frame()
    {
        _owner.When["update"] = () =>
        {
            _owner.When.Clear();
            _owner.StartRoutine(Steps("a", 2));
            _log.Add("|");
        };
        Frames(1);
        Assert.Equal("a1 |", Log);
        Frames(2);
        Assert.Equal("a1 | a2 a-", Log);
    }

    [Fact]
    public void Nested_coroutines_run_to_their_end_first()
    {
        var routine = _owner.StartRoutine(Around(Steps("a", 2)))!;
        Frames(1);
        Assert.Equal("in a1 a2", Log);
        Frames(1);
        Assert.Equal("in a1 a2 a- out end", Log);
        Assert.True(routine.Done);
    }

    [Fact]
    public void Coroutines_can_wait_for_game_time_and_for_the_end_of_the_frame()
    {
        Clock.Scale = 2;
        _owner.StartRoutine(Steps("s", 2, Wait.Seconds(0.3f)));
        Frames(4);
        Assert.Equal("s1", Log);
        Frames(1);
        Assert.Equal("s1 s2", Log);
        Clock.Scale = 1;

        _log.Clear();
        Frame.Draw += Draw;
        _owner.StartRoutine(Steps("e", 3, Wait.EndOfFrame));
        Frames(2);
        Frame.Draw -= Draw;
        Assert.Equal("e1 draw e2 draw e3", Log);

        void Draw() => _log.Add("draw");
    }

    public static TheoryData<string, Action<CallbackRecorder, Routine>> Endings => new()
    {
        { "stopping", (_, routine) => routine.Stop() },
        { "stopping all", (owner, _) => owner.StopRoutines() },
        { "hiding the node", (owner, _) => owner.SceneNode.SetActive(false) },
        { "destroying the component", (owner, _) => EngineObject.DestroyNow(owner) },
        { "destroying the node", (owner, _) => EngineObject.DestroyNow(owner.SceneNode) },
    };

    [Theory, MemberData(nameof(Endings), DisableDiscoveryEnumeration = true)]
    public void Finally_blocks_run_once_however_a_coroutine_ends(string ending, Action<CallbackRecorder, Routine> end)
    {
        var routine = _owner.StartRoutine(Around(Steps("a", 9)))!;
        end(_owner, routine);
        Frames(2);
        Assert.True(Log == "in a1 a- end", $"{ending}: {Log}");
    }

    [Fact]
    public void A_step_that_destroys_its_owner_is_completed()
    {
        _owner.When["disable"] = () => _log.Add("disable");
        _owner.StartRoutine(Steps());
        Frames(3);
        Assert.Equal("disable rest finally", Log);

        IEnumerator Steps()
        {
            try
            {
                yield return null;
                EngineObject.DestroyNow(_owner.SceneNode);
                _log.Add("rest");
                yield return null;
                _log.Add("never");
            }
            finally
            {
                _log.Add("finally");
            }
        }
    }

    [Fact]
    public void Coroutines_continue_on_disabled_components_but_not_on_inactive_nodes()
    {
        _owner.StartRoutine(Steps("a", 2));
        _owner.Enabled = false;
        Frames(1);
        Assert.Equal("a1 a2", Log);

        _owner.SceneNode.SetActive(false);
        Assert.Null(_owner.StartRoutine(Steps("b", 1)));
        Assert.DoesNotContain("b1", _log);
    }

    [Fact]
    public void An_exception_only_ends_its_own_coroutine()
    {
        _owner.StartRoutine(Around(Failing()));
        _owner.StartRoutine(Steps("a", 3));
        Frames(2);
        Assert.Equal("in a1 end a2 a3", Log);
        Assert.Single(Troubles.Take());

        static IEnumerator Failing()
        {
            yield return null;
            throw new InvalidOperationException("on purpose");
        }
    }
}
