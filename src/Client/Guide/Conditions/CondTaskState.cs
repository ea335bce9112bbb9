/*
 * Checks whether a task, or any task for id 0, is in one of the flagged states.
 */
namespace Skirmish.Client;

public sealed class CondTaskState : Condition<CondTaskStateMeta>
{
    protected override bool Check(CondTaskStateMeta meta)
    {
        var tasks = TaskMgr.Instance.TaskList.FindAll(task => meta.TaskId == 0 || task.Id == meta.TaskId);
        // Exists is false for an empty list, so NotExist needs its own case.
        return tasks.Count == 0
            ? meta.Flag.HasFlag(CheckFlag.NotExist)
            : tasks.Exists(task => meta.Flag.HasFlag(StateOf(task)));
    }

    private static CheckFlag StateOf(TaskInfo task) =>
        !task.IsFinish ? CheckFlag.Unfinish : task.IsGot ? CheckFlag.Got : CheckFlag.Finish;
}
