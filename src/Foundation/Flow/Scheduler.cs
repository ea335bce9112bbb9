using System.Collections;

namespace Skirmish.Foundation;

/// <summary>
/// Runs delayed tasks, repeated tasks and routines, based on scaled time. The main loop calls <see cref="UpdateFrame"/> and <see
/// cref="Routine.StepAll"/>.
/// </summary>
[AutoCreateSingleton]
public sealed partial class Scheduler : Singleton<Scheduler>, IRoutineOwner
{
    // The newest task is first.
    private TaskNode? _taskList;
    private bool _isUpdating;

    /// <summary>
    /// Runs the action after <paramref name="delay"/> seconds and then every <paramref name="interval"/> seconds, at most once per
    /// frame. It repeats forever if <paramref name="loopCount"/> is 0 or less.
    /// </summary>
    public void AddLoopTask(Action action, int loopCount, float interval, float delay) =>
        TaskNode.Create(action, loopCount, interval, delay).AddToList(ref _taskList);

    /// <summary>Runs the action in every frame until it is removed.</summary>
    public void AddFrameTask(Action action) => AddLoopTask(action, loopCount: -1, interval: 0, delay: 0);

    public void AddSingleTask(Action action, float delay) => AddLoopTask(action, loopCount: 1, interval: 0, delay);

    /// <summary>Removes the latest task with this action. An action may remove its own task.</summary>
    public void RemoveTask(Action action)
    {
        foreach (var task in _taskList)
        {
            if (task.State != ScheduleItemState.Active || task.Action != action)
                continue;

            task.State = ScheduleItemState.Removed;
            if (!_isUpdating)
                RemoveAndRecycle(task);
            return;
        }
    }

    /// <summary>Stops the routine in the handle, if there is one, and starts the new one.</summary>
    public void StartCoroutine(IEnumerator routine, ref Routine? handle)
    {
        handle?.Stop();

        // Set before the first step, because that may already stop this routine or start another one.
        handle = new Routine(this, routine);
        handle.Start();
    }

    public void StopCoroutine(ref Routine? handle)
    {
        handle?.Stop();
        handle = null;
    }

    /// <summary>Runs all tasks that are due. Tasks that are added meanwhile start in the next frame.</summary>
    public void UpdateFrame()
    {
        _isUpdating = true;
        foreach (var task in _taskList)
            if (task.State == ScheduleItemState.Active && task.NextTime <= Clock.Time)
                Run(task);
        _isUpdating = false;

        for (TaskNode? task = _taskList, next; task != null; task = next)
        {
            next = task.Next;
            if (task.State == ScheduleItemState.Removed)
                RemoveAndRecycle(task);
        }
    }

    void IRoutineOwner.OnRoutineDone(Routine routine) { }
    void IRoutineOwner.OnRoutineFailed(Exception e) => Log.Exception(e, "A scheduled routine threw an exception");

    private static void Run(TaskNode task)
    {
        // Based on the scheduled time instead of the current one, so that a late frame does not delay all later runs.
        task.NextTime += task.Interval;
        if (task.LoopCount > 0 && --task.LoopCount == 0)
            task.State = ScheduleItemState.Removed;

        // An exception in one task must not prevent the others from running.
        try
        {
            task.Action();
        }
        catch (Exception e)
        {
            Log.Exception(e, "A scheduled task threw an exception");
        }
    }

    private void RemoveAndRecycle(TaskNode task)
    {
        task.RemoveFromList(ref _taskList);
        task.Recycle();
    }
}
