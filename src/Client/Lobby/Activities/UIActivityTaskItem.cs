namespace Skirmish.Client;

/// <summary>A task of an activity.</summary>
[ResourceConfig("Widgets/GoalRow")]
public sealed class UIActivityTaskItem : GoalRow
{
    private ActivityData? _activity;
    private ActivityTaskData? _task;

    public void Init(ActivityData activity, ActivityTaskData task)
    {
        (_activity, _task) = (activity, task);
        var (done, all) = (task.CurProg / task.Unit, task.TargetProg / task.Unit);
        Show(
            task.SimpleTaskDesText, all == 0 ? 1 : Math.Min(1, (float)done / all), $"{done}/{all}", task.BaseData?.Awards ?? [],
            task.State == eActTaskState.CanGet && !activity.IsUnreached, task.IsGot,
            activity.IsActive ? task.BaseData?.Cond : null,
            activity.IsExpired ? "ActNotice_FunState_Overdue" : "ActNotice_FunState_Unreached");
    }

    protected override void ClaimAwards() => ActivityMgr.Instance.ReqGetAward(_activity!.Id, _task!.ID);
}
