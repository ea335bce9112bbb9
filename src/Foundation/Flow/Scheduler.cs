using System.Collections;

namespace Skirmish.Foundation;

/// <summary>
/// Runs delayed and repeated actions on the scaled clock, and routines. Whoever owns the frame calls <see cref="UpdateFrame"/>
/// once in each, and <see cref="Routine.StepAll"/>.
/// </summary>
[AutoCreateSingleton]
public sealed partial class Scheduler : Singleton<Scheduler>, IRoutineOwner
{
    // Newest first.
    private TaskNode? _taskList;
    private bool _lock;

    /// <summary>
    /// Runs the action <paramref name="delay"/> seconds from now and then every <paramref name="interval"/> seconds, at most
    /// once a frame. A <paramref name="loopCount"/> of 0 or less means for ever.
    /// </summary>
    public void AddLoopTask(Action action, int loopCount, float interval, float delay) =>
        TaskNode.Create(action, loopCount, interval, delay).AddToList(ref _taskList);

    /// <summary>Runs the action once in every frame, until it is removed.</summary>
    public void AddFrameTask(Action action) => AddLoopTask(action, loopCount: -1, interval: 0, delay: 0);

    public void AddSingleTask(Action action, float delay) => AddLoopTask(action, loopCount: 1, interval: 0, delay);

    /// <summary>Removes the task that was added last for this action. It may be the one that is just running.</summary>
    public void RemoveTask(Action action)
    {
        foreach (var task in _taskList)
        {
            if (task.State != ScheduleItemState.Active || task.Action != action)
                continue;

            task.State = ScheduleItemState.Removed;
            if (!_lock)
                Drop(task);
            return;
        }
    }

    /// <summary>Stops the routine that the handle holds, if any, and runs the first step of the new one now.</summary>
    public void StartCoroutine(IEnumerator routine, ref Routine? handle)
    {
        handle?.Stop();

        // The handle is set before the first step, which may already stop its own routine or start the next.
        handle = new Routine(this, routine);
        handle.Start();
    }

    public void StopCoroutine(ref Routine? handle)
    {
        handle?.Stop();
        handle = null;
    }

    /// <summary>Runs what is due. Tasks added meanwhile wait for the next frame.</summary>
    public void UpdateFrame()
    {
        _lock = true;
        foreach (var task in _taskList)
            if (task.State == ScheduleItemState.Active && task.NextTime <= Clock.Time)
                Run(task);
        _lock = false;

        for (TaskNode? task = _taskList, next; task != null; task = next)
        {
            next = task.Next;
            if (task.State == ScheduleItemState.Removed)
                Drop(task);
        }
    }

    void IRoutineOwner.OnRoutineDone(Routine routine) { }
    void IRoutineOwner.OnRoutineFailed(Exception e) => Log.Exception(e, "A scheduled routine");

    private static void Run(TaskNode task)
    {
        // Counted from when it was due and not from now, so that a late frame does not put off all that follow.
        task.NextTime += task.Interval;
        if (task.LoopCount > 0 && --task.LoopCount == 0)
            task.State = ScheduleItemState.Removed;

        // One that fails must not keep the others from running, in this frame and in all to come.
        try
        {
            task.Action();
        }
        catch (Exception e)
        {
            Log.Exception(e, "A scheduled task");
        }
    }

    private void Drop(TaskNode task)
    {
        task.RemoveFromList(ref _taskList);
        task.Recycle();
    }
}
