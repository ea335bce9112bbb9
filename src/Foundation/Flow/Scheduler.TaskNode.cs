/*
 * Keeps a scheduled action in a pooled list node, which the scheduler links, runs when due, and
 * unlinks before recycling.
 */
namespace Skirmish.Foundation;

public sealed partial class Scheduler
{
    /// <summary>
    /// A task removed during an update stays linked as Removed until the loop over the list has
    /// ended.
    /// </summary>
    public enum ScheduleItemState { Invalid, Active, Removed }

    public sealed class TaskNode : LinkNode<TaskNode>
    {
        public ScheduleItemState State;
        public Action Action = null!;
        public double NextTime;
        public float Interval;

        /// <summary>The number of remaining runs. 0 or less to repeat forever.</summary>
        public int LoopCount;

        public static TaskNode Create(Action action, int loopCount, float interval, float delay)
        {
            var task = ObjectPool<TaskNode>.DefaultAlloc();
            task.State = ScheduleItemState.Active;
            task.Action = action;
            task.LoopCount = loopCount;
            task.NextTime = Clock.Time + delay;
            task.Interval = interval;
            return task;
        }

        public void Recycle()
        {
            State = ScheduleItemState.Invalid;
            // Drops the reference so that the pooled node does not keep the action's target alive.
            Action = null!;
            ObjectPool<TaskNode>.DefaultRecycle(this);
        }
    }
}
