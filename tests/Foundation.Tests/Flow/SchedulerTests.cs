/*
 * Checks when scheduled tasks run and how coroutines are started and stopped. Tasks and coroutines
 * write words to a log, and the tests compare the joined words, so order matters as much as
 * content. Time moves only through Step, which advances the static clock before it runs tasks and
 * then coroutines.
 */
using System.Collections;

namespace Skirmish.Foundation.Tests;

public class SchedulerTests
{
    private readonly Scheduler _scheduler = new();
    private readonly List<string> _log = [];

    private string Log => string.Join(" ", _log);

    [Fact]
    public void Intervals_are_measured_from_the_last_due_time_and_tasks_run_once_per_frame()
    {
        // Declared outside the loop because the lambdas capture it: they log the frame in which
        // they run, not the one in which they were added.
        var frame = 0;
        _scheduler.AddLoopTask(() => _log.Add($"loop{frame}"), loopCount: 4, interval: 0.5f, delay: 0);
        _scheduler.AddSingleTask(() => _log.Add($"once{frame}"), delay: 1);

        // The clock limits a long frame to 0.3 seconds.
        double[] lengths = [0, 0.25, 0.25, 0.25, 0.25, 0.25, 0.25, 0.25, 0.25];
        for (; frame < lengths.Length; frame++)
            Step(lengths[frame]);

        // The loop is due at 0, 0.5, 1 and 1.5 seconds, which are frames 0, 2, 4 and 6. The fourth
        // run uses up its count, so frame 8 logs nothing.
        Assert.Equal("loop0 loop2 once4 loop4 loop6", Log);
    }

    [Fact]
    public void Delayed_tasks_catch_up_with_one_run_per_frame()
    {
        _scheduler.AddLoopTask(() => _log.Add("x"), loopCount: 0, interval: 0.1f, delay: 0.1f);
        // Runs are due at 0.1 and 0.2, but a frame allows one. The steps at 0.31 then make up for
        // 0.2 and 0.3, and the last step finds nothing due before 0.4.
        Step(0.29);
        Assert.Equal("x", Log);
        Step(0.02);
        Step(0);
        Step(0);
        Assert.Equal("x x x", Log);
    }

    [Fact]
    public void Tasks_can_add_and_remove_tasks_including_themselves()
    {
        _scheduler.AddLoopTask(Other, 0, 0, 0);
        _scheduler.AddLoopTask(Self, 0, 0, 0);
        _scheduler.AddLoopTask(Self, 0, 0, 0);
        Step(0);
        // Other was added first but never logs, so a Self must run before it and remove it. The
        // tasks added here wait for the next step.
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
    public void An_exception_in_a_task_does_not_affect_others()
    {
        _scheduler.AddLoopTask(() => _log.Add("x"), 0, 0, 0);
        _scheduler.AddLoopTask(() => throw new InvalidOperationException("on purpose"), 0, 0, 0);
        Step(0);
        Step(0);
        Assert.Equal("x x", Log);
    }

    [Fact]
    public void Starting_a_coroutine_stops_the_previous_one_of_its_handle()
    {
        Routine? handle = null;
        _scheduler.StartCoroutine(Steps("a"), ref handle);
        _scheduler.StartCoroutine(Steps("b"), ref handle);
        // The first step runs inside StartCoroutine, and stopping "a" runs its finally block
        // before "b" begins.
        Assert.Equal("a a- b", Log);

        Step(0.01);
        _scheduler.StopCoroutine(ref handle);
        Step(0.01);
        Assert.Equal("a a- b b b-", Log);
        Assert.Null(handle);
    }

    [Fact]
    public void The_first_step_of_a_coroutine_can_start_another_one_with_its_handle()
    {
        Routine? handle = null;
        // Handover stores "b" in the handle while this call is still running. The call must not
        // overwrite it afterwards, or the stop below would miss "b".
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
            // Runs when the suspended iterator is disposed, which makes a stop visible in the log.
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
