using System.Collections;

namespace Skirmish.Foundation.Tests;

public class SchedulerTests
{
    private readonly Scheduler _scheduler = new();
    private readonly List<string> _log = [];

    private string Log => string.Join(" ", _log);

    [Fact]
    public void Due_times_count_from_the_last_one_and_a_task_runs_once_a_frame()
    {
        var frame = 0;
        _scheduler.AddLoopTask(() => _log.Add($"loop{frame}"), loopCount: 4, interval: 0.5f, delay: 0);
        _scheduler.AddSingleTask(() => _log.Add($"once{frame}"), delay: 1);

        // The clock counts a long frame as 0.3 seconds.
        double[] lengths = [0, 0.25, 0.25, 0.25, 0.25, 0.25, 0.25, 0.25, 0.25];
        for (; frame < lengths.Length; frame++)
            Step(lengths[frame]);

        Assert.Equal("loop0 loop2 once4 loop4 loop6", Log);
    }

    [Fact]
    public void A_task_that_fell_behind_catches_up_one_run_a_frame()
    {
        _scheduler.AddLoopTask(() => _log.Add("x"), loopCount: 0, interval: 0.1f, delay: 0.1f);
        Step(0.29);
        Assert.Equal("x", Log);
        Step(0.02);
        Step(0);
        Step(0);
        Assert.Equal("x x x", Log);
    }

    [Fact]
    public void An_action_may_add_and_remove_tasks_itself_included()
    {
        _scheduler.AddLoopTask(Other, 0, 0, 0);
        _scheduler.AddLoopTask(Self, 0, 0, 0);
        _scheduler.AddLoopTask(Self, 0, 0, 0);
        Step(0);
        Assert.Equal("self self", Log);
        Step(0);
        Assert.Equal("self self new new", Log);

        void Self()
        {
            _log.Add("self");
            _scheduler.RemoveTask(Self);
            _scheduler.RemoveTask(Other);
            _scheduler.AddSingleTask(() => _log.Add("new"), 0);
        }

        void Other() => _log.Add("other");
    }

    [Fact]
    public void A_task_that_fails_keeps_no_other_from_running()
    {
        _scheduler.AddLoopTask(() => _log.Add("x"), 0, 0, 0);
        _scheduler.AddLoopTask(() => throw new InvalidOperationException("on purpose"), 0, 0, 0);
        Step(0);
        Step(0);
        Assert.Equal("x x", Log);
    }

    [Fact]
    public void A_handle_holds_one_routine_at_a_time()
    {
        Routine? handle = null;
        _scheduler.StartCoroutine(Steps("a"), ref handle);
        _scheduler.StartCoroutine(Steps("b"), ref handle);
        Assert.Equal("a a- b", Log);

        Step(0.01);
        _scheduler.StopCoroutine(ref handle);
        Step(0.01);
        Assert.Equal("a a- b b b-", Log);
        Assert.Null(handle);
    }

    [Fact]
    public void A_first_step_may_already_start_the_next_routine_under_its_handle()
    {
        Routine? handle = null;
        _scheduler.StartCoroutine(Handover(), ref handle);
        Step(0.01);
        _scheduler.StopCoroutine(ref handle);
        Assert.Equal("b b b-", Log);

        IEnumerator Handover()
        {
            _scheduler.StartCoroutine(Steps("b"), ref handle);
            yield return null;
            _log.Add("never");
        }
    }

    private IEnumerator Steps(string name)
    {
        try
        {
            while (true)
            {
                _log.Add(name);
                yield return null;
            }
        }
        finally
        {
            _log.Add(name + "-");
        }
    }

    private void Step(double seconds)
    {
        Clock.Advance(seconds);
        _scheduler.UpdateFrame();
        Routine.StepAll(endOfFrame: false);
    }
}
